#pragma once

#include <span>
#include <vector>

#include "definitions/items/ItemContainer.h"

class DataWorldBoss;
struct DropPool;

// What a battle against a world boss pays. `progress` is the percent of its health that it has lost: a kill pays in full and drops items,
// anything less pays a tenth of its share of the coins and the experience.
namespace ExtensionWorldBossReward {

int GetCoinDrop(int wave, float progress);
int GetEXPDrop(int wave, float progress);

// Drops, coins, experience, for the boss's present round. Without `isRandom` every drop that can come is there, for a preview.
std::vector<ItemContainer> ItemsReward(const DataWorldBoss& worldBoss, float progress, bool isRandom);

// From the last entry of the pool to the first.
std::vector<ItemContainer> ItemsDrop(std::span<const DropPool> pool, int bossRound, bool isRandom);
// The same with amounts from the range that the preview names, for the developers.
std::vector<ItemContainer> ItemsDrop1(std::span<const DropPool> pool, int bossRound);

std::vector<ItemContainer> ItemsZeroFilter(std::vector<ItemContainer> items);

}  // namespace ExtensionWorldBossReward
