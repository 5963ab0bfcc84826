/*
 * Turns the percent of health that a world boss has lost into coins, experience and items.
 * ItemsReward takes the round from the player's wins and the wave from that round, adds drops only
 * from 100 percent on, and then the two currencies. ItemsDrop and ItemsDrop1 both go through Drops
 * and differ only in how they reach an amount.
 */
#include "bosses/progress/ExtensionWorldBossReward.h"

#include <ranges>
#include <utility>

#include "app/helpers/JMath.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/items/ItemPack.h"
#include "definitions/stores/ReadItemData.h"

namespace ExtensionWorldBossReward {
namespace {

// The part of a pool that is paid: 80 percent gives 0.08 and 99 gives 0.099, but 100 gives the
// whole 1.
float Share(float progress) { return (progress < 100 ? progress * 0.1f : progress) / 100; }

std::vector<ItemContainer> Drops(std::span<const DropPool> pool, int bossRound, auto amountOf) {
  std::vector<ItemContainer> items;
  for (const DropPool& drop : pool | std::views::reverse) {
    const float rate = drop.DropRate(bossRound);
    // Entries without an item or a rate are passed over before an amount is asked for; amounts of
    // zero fall out in the filter below.
    if (drop.item && rate > 0)
      items.push_back({.itemID = drop.item->itemID, .itemName = drop.item->itemName, .amount = amountOf(drop, rate)});
  }
  return ItemsZeroFilter(std::move(items));
}

}  // namespace

int GetCoinDrop(int wave, float progress) {
  // From a pool of 1000 coins a kill pays 500, and 80 percent pays 40.
  return JMath::JRoundToInt(static_cast<float>(FormulaCurrency::GetPoolCoinInWave(wave)) * 0.5f * Share(progress));
}

int GetEXPDrop(int wave, float progress) {
  // Experience is looked up at a tenth of the wave, so wave 50 reads the pool of wave 5.
  const int pool = FormulaCurrency::GetPoolEXPInWave(JMath::JRoundToInt(static_cast<float>(wave) * 0.1f));
  return JMath::JRoundToInt(Share(progress) * static_cast<float>(pool));
}

std::vector<ItemContainer> ItemsReward(const DataWorldBoss& worldBoss, float progress, bool isRandom) {
  const int round = FormulaUnitStats::GetRoundWorldBoss(worldBoss);
  const int wave = worldBoss.worldBossGrowth.GetWaveWorldBoss(round);
  std::vector<ItemContainer> items;
  if (progress >= 100) items = ItemsDrop(worldBoss.dropPools, round, isRandom);
  const auto pay = [&](CostType currency, int amount) {
    if (const auto entry = ReadItemData::Instance().GetContainerCurrency(currency, amount)) items.push_back(*entry);
  };
  // However far the player is ahead of the boss, it is worth as much as a wave.
  const auto coinsOfAWave = static_cast<float>(FormulaCurrency::GetPoolCoinInWave(ItemPack::SavedWave()));
  // The saved wave counts with its whole pool, the boss's wave with half: on a kill, pools of 800
  // and 1000 give 800 against 500, and 800 is paid.
  pay(CostType::Coin, std::max(GetCoinDrop(wave, progress), JMath::JRoundToInt(coinsOfAWave * Share(progress))));
  pay(CostType::Exp, GetEXPDrop(wave, progress));
  // Filtered once more because small shares can round to nothing: 10 experience at 4 percent is
  // 0.04.
  return ItemsZeroFilter(std::move(items));
}

std::vector<ItemContainer> ItemsDrop(std::span<const DropPool> pool, int bossRound, bool isRandom) {
  return Drops(pool, bossRound,
               [=](const DropPool&, float rate) { return isRandom ? DropPool::RollAmount(rate) : DropPool::DropAmount(rate, 1); });
}

std::vector<ItemContainer> ItemsDrop1(std::span<const DropPool> pool, int bossRound) {
  return Drops(pool, bossRound, [](const DropPool& drop, float rate) { return drop.ItemDrops(rate); });
}

std::vector<ItemContainer> ItemsZeroFilter(std::vector<ItemContainer> items) {
  std::erase_if(items, [](const ItemContainer& item) { return item.amount <= 0; });
  return items;
}

}  // namespace ExtensionWorldBossReward
