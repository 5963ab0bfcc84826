#include "definitions/lands/WorldMapLandData.h"

#include <algorithm>

#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaEnemyWave.h"

int WorldMapEnemiesSet::GetSumAmountUnit(std::optional<UnitGenre> genre) const {
  int sum = 0;
  for (const WorldMapEnemies& entry : enemies) {
    if (!genre || entry.genre == *genre) sum += entry.amount;
  }
  return sum;
}

CustomMixedType WorldMapEnemiesSet::GetPercentMixed(UnitGenre genre) const {
  constexpr CustomMixedType kEven{0, 0, 50, 50, 50, 50, 50};
  const auto custom = customMixed.find(genre);
  return custom == customMixed.end() ? kEven : custom->second;
}

int WorldMapLandData::GetPowerRecommended_2() const {
  return JMath::JRoundIntUp(static_cast<float>(FormulaEnemyWave::GetMaxPowerInWave_2(levelWaveMonsters)) * 0.75f);
}

int WorldMapLandData::GetCostUpgrade(int lv) const {
  return JMath::JRoundToInt(upgradeCostMaltPerLv * static_cast<float>(int64_t{lv} * upgradeCostStart.cost));
}

std::vector<Cost> WorldMapLandData::RewardPermanent(int lv) const {
  std::vector<Cost> incomes = rewardPermanent;
  for (size_t i = 0; i < std::min(incomes.size(), multPermanentPerLv.size()); ++i)
    incomes[i].cost += JMath::JRoundToInt(multPermanentPerLv[i] * static_cast<float>(lv));
  return incomes;
}
