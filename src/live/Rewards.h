#pragma once

#include <span>

#include "definitions/items/ItemPack.h"

class Object;
struct Box;

// What quests, gifts and mail share in showing a reward.

// "You Receive …", a ribbon for each line. Auto-battle time is announced by its bank.
void DisplayNotification(std::span<const ItemPack> lines);

void AddRewardLine(Object& parent, const ItemPack& line, Box box);
// Replaces what the row holds by a slot for each line.
void ShowRewardLines(Object& row, std::span<const ItemPack> lines, float slotSize);
