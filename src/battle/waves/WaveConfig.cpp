#include "battle/waves/WaveConfig.h"

#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/Drag.h"
#include "battle/waves/EnemySpawnController.h"
#include "definitions/waves/WavePlayListData.h"

void WaveConfig::OnCreate() { testWave = Assets::Load<WavePlayListData>("_DataScriptable/WaveEnemies/Test Wave"); }

void WaveConfig::SpawnUnitTest() const {
  constexpr float kPower = 9'999'999;
  constexpr Vec2 kWithinReach{-8, 0};
  if (!testWave || testWave->subWaveEnemySet.empty() || testWave->subWaveEnemySet.front().enemies.empty())
    return Log::Error("The test wave names no enemy");

  EnemySet dummy(testWave->subWaveEnemySet.front().enemies.front().enemy, 1, testWave->averageLevelAdd);
  dummy.power = kPower;
  if (CloneDataSummonedUnit* unit = EnemySpawnController::Instance->SpawnUnitTest(dummy, kWithinReach)) AddDrag(unit->object());
}
