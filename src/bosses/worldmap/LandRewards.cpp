#include "bosses/worldmap/LandRewards.h"

#include <fmt/format.h>

#include <ranges>
#include <vector>

#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "definitions/items/ItemPack.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/types/Cost.h"
#include "town/items/UIItemSlot.h"

void ShowClearReward(Object& row, const WorldMapLandData& land, float slotSize) {
  Extension::ClearCards(row);
  for (const ItemPack& reward : land.rewardFirstClear) AddItemSlot(row, {0, 0, slotSize, slotSize}).Init(reward);
}

std::string IncomeInWords(const WorldMapLandData& land, int level) {
  const std::vector<Cost> incomes = land.RewardPermanent(level);
  std::vector<std::string> lines;
  for (const Cost& income : incomes | std::views::reverse)
    lines.push_back(fmt::format("+ {} {} / min", ExtensionNumberFormat::FormatValue(income.cost), income.costType));
  return fmt::format("{}", fmt::join(lines, "\n"));
}
