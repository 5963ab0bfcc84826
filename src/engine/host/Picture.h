#pragma once

#include <filesystem>

class Renderer;

// Draws the world and the interface as they are now.
void DrawPicture(Renderer& renderer);

// The same into a PNG file, with or without a window. Throws std::runtime_error, with the reason, if it cannot.
void SavePicture(const std::filesystem::path& file);
