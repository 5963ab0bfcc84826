#pragma once

#include <span>
#include <vector>

#include "definitions/items/ItemPack.h"

class Object;
struct Box;

// What quests, gifts and mail share in showing a reward.

// Coins in a gift or a quest's reward are written as a percent of those that the player's wave pays, so that they keep their worth.
int PercentOfWaveCoins(int percent);
// The same lines with the coins that they pay now.
std::vector<ItemPack> AsPaidNow(std::vector<ItemPack> lines);

// "You Receive …", a ribbon for each line. Auto-battle time is announced by its bank.
void DisplayNotification(std::span<const ItemPack> lines);

void AddRewardLine(Object& parent, const ItemPack& line, Box box);
// Replaces what the row holds by a slot for each line.
void ShowRewardLines(Object& row, std::span<const ItemPack> lines, float slotSize);
