#pragma once

#include <string_view>

#include "app/panels/UINotificationManager.h"

inline constexpr std::string_view kItemIsGone = "That is no longer in your bag";
inline constexpr std::string_view kPieceBecomesChest = "Your bag is full: the new piece will turn into a chest.";

// Tells on a ribbon how something that was done with an item has ended.
void ShowItemNotice(std::string_view message, RibbonTone tone);
// Says why it can't be done, and gives false.
bool RefuseItem(std::string_view reason);
void PlayItemSound(std::string_view name);
