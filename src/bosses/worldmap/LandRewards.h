#pragma once

#include <string>

class Object;
class WorldMapLandData;

// Fills a row with what winning the land brings at once, in place of what it held.
void ShowClearReward(Object& row, const WorldMapLandData& land, float slotSize);

// A line for each currency that it pays at that level.
std::string IncomeInWords(const WorldMapLandData& land, int level);
