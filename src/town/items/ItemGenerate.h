#pragma once

#include <optional>
#include <string>

#include "definitions/items/DataTypeItem.h"
#include "town/equipment/EquipmentGenerate.h"

// The draws that drops, chests, treasures and markets share.
namespace ItemGenerate {

// Of a drop: 30 % material, 14 % chest, 56 % equipment.
ItemType GetItemType();
// Of a market's offer: 20 % chest, else material.
ItemType GetItemTypeOutOfEquipment();
ItemTier GetRNGTier(ItemTier minTier, ItemTier maxTier, const EquipmentGenerate::RollChance& rollChance = EquipmentGenerate::ROLL_CHANCE);
// Any one of the definitions of that tier and kind.
std::optional<DataTypeItem> RNGItem(ItemTier tier, ItemType type);

// Takes so many out of the bag, or none if it holds fewer.
bool PayMaterialCost(int cost, const std::string& id);

}  // namespace ItemGenerate
