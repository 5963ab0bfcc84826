#pragma once

#include <string_view>

inline constexpr std::string_view kItemIsGone = "That is no longer in your bag";
inline constexpr std::string_view kPieceBecomesChest = "Your bag is full: the new piece will turn into a chest.";

void PlayItemSound(std::string_view name);
