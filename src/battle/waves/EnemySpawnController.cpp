#include "battle/waves/EnemySpawnController.h"

#include "app/helpers/IfPresent.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/field/UnitContracts.h"
#include "battle/hud/BossHerald.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/WavePlayListData.h"
#include "skills/casting/ISkillControl.h"

namespace {

constexpr float kBeat = 0.1f;
constexpr float kElbowRoom = 0.3f;
constexpr int kMostRedraws = 20;
constexpr float kFlyerLift = 1;
constexpr float kNearlyAll = 0.05f;

}  // namespace

void EnemySpawnController::Reset() {
  amountEnemies = count = amountEnemyByWaveSkill = 0;
  IsSummonFinished = false;
}

void EnemySpawnController::Advance() {
  ++count;
  if (std::abs(PercentWave() - 1) < kNearlyAll) IsSummonFinished = true;
  Advanced.Raise();
}

Routine EnemySpawnController::SpawnEnemyCoroutine(WavePlayListDataType list, std::optional<Vec2> offset) {
  amountEnemies = list.SumAmount();
  if (!GameState::IsPlaying()) co_await NextFrame();

  const int wave = list.waveIndexOfOverwrite;
  for (SubWaveEnemySet& subWave : list.subWaveEnemySet) {
    co_await Seconds(kBeat);
    const float subWaveDelay = FormulaEnemyWave::GetSubWaveSpawnDelay(wave, amountEnemies);
    for (EnemySet& entry : subWave.enemies) {
      const float unitDelay = FormulaEnemyWave::GetSpawnUnitDelay(wave);
      for (int unit = 0; entry.enemy && unit < entry.amountPerRound; ++unit) {
        entry.level += list.averageLevelAdd;
        do {
          co_await Seconds(kBeat);
        } while (!SpawnEnemy(entry, offset ? *offset : GetEnemySpawnOffset()));
        Advance();
        co_await Seconds(unitDelay);
      }
      co_await Seconds(kBeat);
    }
    co_await Seconds(subWaveDelay);
  }
  IsSummonFinished = true;
}

CloneDataSummonedUnit* EnemySpawnController::SpawnEnemy(const EnemySet& entry, Vec2 offset) {
  CloneDataSummonedUnit* clone = !entry.enemy ? nullptr : PoolingObjectController::Instance->GetPoolSummonedUnit();
  if (!clone) return nullptr;
  if (entry.enemy->unitStand == UnitStand::Sky) offset.y += kFlyerLift;
  clone->object().SetPosition(spawnPosition + offset);
  clone->InitEnemy(entry);
  if (entry.enemy->unitGenre == UnitGenre::Boss) IfPresent(&BossHerald::Announce, entry.enemy->unitName);
  return clone;
}

CloneDataSummonedUnit* EnemySpawnController::SpawnReinforcement(const EnemySet& entry) {
  CloneDataSummonedUnit* clone = SpawnEnemy(entry, GetEnemySpawnOffset());
  if (clone) ++amountEnemyByWaveSkill;
  return clone;
}

CloneDataSummonedUnit* EnemySpawnController::SpawnUnitTest(const EnemySet& entry, Vec2 offset) {
  CloneDataSummonedUnit* clone = SpawnEnemy(entry, offset);
  if (!clone) return nullptr;
  clone->UnitMove()->ModuleUnitMove()->isStop = true;
  clone->ISkillControl()->MyStopSkillControl().StopAllSkillTime(-1);
  return clone;
}

Vec2 EnemySpawnController::GetEnemySpawnOffset() {
  const auto draw = [](Vec2 range) { return RandomSystemSeed::RandomRange(SeedType::Position, range.x, range.y); };
  Vec2 offset{draw(xAdd), draw(yAdd)};
  for (int redraws = 0; redraws < kMostRedraws && Distance(offset, _oldPos) < kElbowRoom; ++redraws) offset = {draw(xAdd), draw(yAdd)};
  return _oldPos = offset;
}
