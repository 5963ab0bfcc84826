#pragma once

#include <string_view>

class BuildingData;

// Opens the collection window with all buildings, to choose one for an empty place.
void CreateBuildingButton(int slot);

// For a building whose door leads to the collection window: empties that, and gives it the title and the "Remove" button.
void PrepareBuildingList(BuildingData& building, std::string_view title);
