// What the wave's configuration and the spawner do for world bosses.

#include <fmt/format.h>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaUnitStats.h"

void WaveConfig::SpawnBoss() {
  constexpr Vec2 kInSight{-3, 0};
  const int64_t power = prefabBoss->worldBossGrowth.PowerWBOnRound(FormulaUnitStats::GetRoundWorldBoss(*prefabBoss));
  JDebug::SetMessage(fmt::format("Spawn World Boss {} power:{}", prefabBoss->Name(), power));
  currentWorldBoss = &EnemySpawnController::Instance->SpawnWorldBoss(*prefabBoss, kInSight, power);
  IfPresent(&EnvironmentController::SetOpenVFXWB, prefabBoss->cave);
}

int WaveConfig::GetWaveRefWorldBoss() const {
  constexpr int kWithoutBoss = 100;
  return prefabBoss ? prefabBoss->worldBossGrowth.GetWaveWorldBoss(FormulaUnitStats::GetRoundWorldBoss(*prefabBoss)) : kWithoutBoss;
}

CloneDataBossUnit& EnemySpawnController::SpawnWorldBoss(const DataWorldBoss& definition, Vec2 offset, int64_t power) {
  CloneDataBossUnit& boss = Instantiate([&](Object& parent) -> CloneDataBossUnit& { return definition.Build(parent); }, *worldBossParent);
  boss.object().SetPosition(spawnPositionWB + offset);
  boss.InitWorldBoss(power);
  return boss;
}
