#pragma once

// Opens the collection window with all buildings, to choose one for an empty place.
void CreateBuildingButton(int slot);
