#include "battle/waves/CalcEnemyWave.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/stores/ReadDataEnemy.h"
#include "definitions/units/DataSummonedUnit.h"

namespace CalcEnemyWave {

std::vector<Weighted> CreateWeightUnit(Candidates listEnemy, const CustomMixedType& mix) {
  const std::pair<EnemyType, float> groups[] = {{EnemyType::Flying, mix.flyingPercentMix},
                                                {EnemyType::Overwhelm, mix.overwhelmPercentMix},
                                                {EnemyType::Carry, mix.carryPercentMix},
                                                {EnemyType::Warrior, mix.warriorPercentMix},
                                                {EnemyType::Tank, mix.tankPercentMix}};
  std::vector<Weighted> weighted;
  for (const DataSummonedUnit* enemy : listEnemy) {
    float percent = 0;
    for (const auto& [group, share] : groups)
      if (ReadDataEnemy::Instance().IsEnemyType(*enemy, group)) percent += share;
    weighted.push_back({std::max(0, JMath::JRoundToInt(10 * percent)), enemy});
  }
  return weighted;
}

const DataSummonedUnit* SelectWeightUnit(std::span<const Weighted> weighted) {
  const Weighted* drawn = Extension::WeightSelect(weighted);
  return drawn ? drawn->data : nullptr;
}

const DataSummonedUnit* GetUnlockedSummoned(Candidates listEnemy) {
  const auto newest =
      std::ranges::max_element(listEnemy, {}, [](const DataSummonedUnit* enemy) { return ABBalanceController::UnlockWaveOf(*enemy); });
  return newest == listEnemy.end() ? nullptr : *newest;
}

std::vector<EnemySet> CreateEnemyInSubWave_2(float level, int amount, float unitPower, Candidates listEnemy, const CustomMixedType& mix) {
  const std::vector<Weighted> all = CreateWeightUnit(listEnemy, mix);
  std::vector<Weighted> remaining;
  std::vector<EnemySet> entries;
  for (int place = 0; place < amount && !all.empty(); ++place) {
    if (remaining.empty()) remaining = all;
    const bool anyWeighs = std::ranges::any_of(remaining, [](const Weighted& kind) { return kind.weight > 0; });
    const DataSummonedUnit* enemy = SelectWeightUnit(anyWeighs ? remaining : all);
    std::erase_if(remaining, [&](const Weighted& kind) { return kind.data == enemy; });

    if (const auto entry = std::ranges::find(entries, enemy, &EnemySet::enemy); entry != entries.end()) {
      ++entry->amountPerRound;
    } else {
      entries.emplace_back(enemy, 1, level).power = unitPower;
    }
  }
  return entries;
}

}  // namespace CalcEnemyWave
