#pragma once

#include "town/buildings/BuildingItemShop.h"

// Opens the collection window with a card for each of the shop's wares, and the page of the one that is `shown`.
void ShowBuildingItems(BuildingItemShop& shop, const BuildingItemShop::Ware& shown);
