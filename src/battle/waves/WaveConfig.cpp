#include "battle/waves/WaveConfig.h"

#include "app/debug/Tester.h"
#include "app/helpers/Extension.h"
#include "app/scenes/BattleModeSingleton.h"
#include "battle/damage/DPSTest.h"
#include "battle/phases/GameState.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/Drag.h"
#include "battle/waves/EnemySpawnController.h"

void WaveConfig::OnCreate() {
  const auto listsIn = [](const std::string& folder) {
    const std::vector<WavePlayListData*> lists = Assets::LoadAll<WavePlayListData>("_DataScriptable/WaveEnemies/" + folder);
    return PlayLists(lists.begin(), lists.end());
  };
  bossWave = listsIn("Boss Wave");
  testWave = listsIn("Test Wave");
  overwriteGenerateWaves = listsIn("Overwrite Wave");
}

bool WaveConfig::IsBossWave() { return Extension::IsCurrentBattleMode(BattleMode::WorldBoss); }

void WaveConfig::SetBossWave(bool isOn) {
  if (isOn == IsBossWave() || !GameState::Is(StateGame::PreparePhase)) return;
  if (isOn && !prefabBoss) return Log::Error("No world boss has been chosen");
  if (isOn && isTestWave) SetTestWave(false);
  BattleModeSingleton::Instance().SetBattleMode(isOn ? BattleMode::WorldBoss : BattleMode::Wave);
}

void WaveConfig::SetTestWave(bool isOn) {
  if (isOn) SetBossWave(false);
  isTestWave = isOn;
  if (Tester::Instance) Tester::Instance->isEnemyImmune = isOn;
  if (DPSTest::Instance) DPSTest::Instance->isActive = isOn;
}

void WaveConfig::SetWave(PlayLists normal, bool isGenerateWave) {
  OldWave = std::move(normal);
  SetBossWave(false);
  if (isTestWave) SetTestWave(false);
  if (isGenerateWave) CreateOverwriteWaves();
}

void WaveConfig::CreateOverwriteWaves() {
  listOverwriteGenerateWaves.clear();
  for (const WavePlayListData* list : overwriteGenerateWaves)
    if (list) listOverwriteGenerateWaves[list->waveIndexOfOverwrite] = list->GetPlayList();
}

void WaveConfig::BattleWorldBoss(const DataWorldBoss& worldBoss) {
  prefabBoss = &worldBoss;
  SetBossWave(true);
}

void WaveConfig::SpawnUnitTest() const {
  constexpr float kPower = 9'999'999;
  constexpr Vec2 kWithinReach{-8, 0};
  const WavePlayListData* list = testWave.empty() ? nullptr : testWave.front();
  if (!list || list->subWaveEnemySet.empty() || list->subWaveEnemySet.front().enemies.empty())
    return Log::Error("The test wave names no enemy");

  EnemySet dummy(list->subWaveEnemySet.front().enemies.front().enemy, 1, list->averageLevelAdd);
  dummy.power = kPower;
  if (CloneDataSummonedUnit* unit = EnemySpawnController::Instance->SpawnUnitTest(dummy, kWithinReach)) AddDrag(unit->object());
}
