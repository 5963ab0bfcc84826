#include "devtools/simulate/SimulateUtility.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/waves/EnemySpawnController.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/waves/EnemySet.h"
#include "engine/math/Numbers.h"

namespace SimulateUtility {

std::array<Vec2, 9> SetEnemyPosition(float far, Vec2 gap) {
  const float y = EnemySpawnController::Instance->spawnPosition.y;
  const Vec2 middle{CollectDataAllUnit::Instance->GetMyCastle(UnitTag::Player)->GetTransformPos(y, UnitStand::Ground).x + far, y};
  std::array<Vec2, 9> grid{{{0, 0}, {0, 1}, {0, -1}, {1, 0}, {-1, 0}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}}};
  for (Vec2& point : grid) point = middle + point * gap;
  return grid;
}

CloneDataSummonedUnit* SpawnEnemySingleType(float level, const DataSummonedUnit& enemy, Vec2 enemyPos) {
  EnemySet dummy(&enemy, 1, level);
  dummy.power = FormulaUnitStats::PowerUnitOnLevel(level, UnitType::Summon);
  EnemySpawnController& spawner = *EnemySpawnController::Instance;
  return spawner.SpawnUnitTest(dummy, enemyPos - spawner.spawnPosition);
}

Income SimulateCurrency(int min, int max, float buffCoin, float buffExp, int replay) {
  Income income;
  for (std::int64_t wave = min; wave <= max; ++wave) {
    const bool isReplayed = replay != 0 && wave % replay == 0;
    if (isReplayed) Log::Info("Wave: {}", wave);
    const std::int64_t rounds = isReplayed ? 2 : 1;
    income.sumCoin += rounds * FormulaCurrency::GetPoolCoinInWave(static_cast<int>(wave));
    income.sumExp += rounds * FormulaCurrency::GetPoolEXPInWave(static_cast<int>(wave));
  }
  const auto buffed = [](std::int64_t sum, float percent) { return sum + Saturate<std::int64_t>(percent / 100 * static_cast<float>(sum)); };
  return {buffed(income.sumCoin, buffCoin), buffed(income.sumExp, buffExp)};
}

}  // namespace SimulateUtility
