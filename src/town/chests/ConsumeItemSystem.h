#pragma once

#include <optional>

#include "definitions/items/ItemScriptable.h"

// What chests hold.
namespace ConsumeItemSystem {

// These two only draw: a piece or some shards of a tier in that window, or whatever the chest's own tables give.
std::optional<ItemContainer> OpenLootBox(ItemTier minTier, ItemTier maxTier);
std::optional<ItemContainer> OpenLootBox(const LootBoxRate& rate);

// Trades one chest of the bag for what it holds, in one step, so that no save sees half of it. None when there is no such chest left.
// The caller refreshes the bag's screens when it has finished.
std::optional<ItemContainer> ConsumeItem(const DataTypeItem& box);

}  // namespace ConsumeItemSystem
