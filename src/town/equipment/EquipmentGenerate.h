#pragma once

#include <array>
#include <optional>
#include <span>
#include <string_view>

#include "definitions/items/DataTypeEquipment.h"

// Derives a piece from its seed, tier and enhance level. Those three are all that a player's document holds, so the same three must give
// the same piece on every device and in every version of the game.
namespace EquipmentGenerate {

DataTypeEquipment GetEquipmentByTier(int seed, int currentUpgrade, ItemTier tier);
// The seed also decides the tier.
DataTypeEquipment GetEquipmentBySeed(int seed, int currentUpgrade, ItemTier minTier, ItemTier maxTier);
// A piece that nobody has seen before; give the same tier twice to fix it.
DataTypeEquipment GetRNGEquipment(ItemTier minTier, ItemTier maxTier);
// None for an entry that is no equipment.
std::optional<DataTypeEquipment> GetEquipment(const ItemContainer& entry);
// The weapon or the accessory among these entries.
std::optional<DataTypeEquipment> PieceAmong(std::span<const ItemContainer> entries, EquipmentType type);
std::optional<int> SeedOf(std::string_view itemID);

// How likely each tier is, from None to S: shares of their sum.
using RollChance = std::array<int, 6>;
inline constexpr RollChance ROLL_CHANCE{0, 50, 25, 15, 9, 1};

// Without a seed every call draws afresh.
ItemTier GetTier(std::optional<int> seed, ItemTier minTier, ItemTier maxTier, const RollChance& rollChance = ROLL_CHANCE);

// What a stored piece adds to one stat.
ContainerValueOperate GetStatsItemEquipment(const ItemContainer& itemContainer, ModifyStatsType statsType);

}  // namespace EquipmentGenerate
