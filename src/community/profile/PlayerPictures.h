#pragma once

#include <functional>
#include <string>

#include "engine/draw/Sprite.h"

// The one way from a player's picture address to a picture. Each is fetched once in a run, and only from the cloud's own storage.
// `answer` comes at once for a picture that is there, and with no sprite when there is none to be had: capture a Ref.
void LoadImageFromUrl(const std::string& url, std::function<void(Sprite)> answer);
