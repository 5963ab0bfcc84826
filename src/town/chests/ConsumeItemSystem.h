#pragma once

#include <initializer_list>
#include <optional>

#include "definitions/items/ItemScriptable.h"

// What chests hold.
namespace ConsumeItemSystem {

// These two only draw: a thing of a tier in that window and of one of these kinds (a piece or some shards, there are no others), or
// whatever the chest's own tables give.
std::optional<ItemContainer> OpenLootBox(ItemTier minTier, ItemTier maxTier,
                                         std::initializer_list<ItemType> canGet = {ItemType::Equipment, ItemType::Material});
std::optional<ItemContainer> OpenLootBox(const LootBoxRate& rate);

// Trades one chest of the bag for what it holds, in one step, so that no save sees half of it. None when there is no such chest left.
// The caller refreshes the bag's screens when it has finished.
std::optional<ItemContainer> ConsumeItem(const DataTypeItem& box);

}  // namespace ConsumeItemSystem
