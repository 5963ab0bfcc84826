#include "devtools/arena/Controller.h"

#include <algorithm>
#include <utility>

#include "app/scenes/BattleModeSingleton.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "engine/math/Random.h"
#include "engine/ui/Text.h"

namespace {

constexpr float kHurrySeconds = 30;

// In order, up to the first emptied entry. Tells whether it got through.
bool TakeOffTheField(Spawner::Units& units) {
  for (Ref<SummonUnitBase>& entry : units) {
    if (!entry) return false;
    std::exchange(entry, nullptr)->cloneDataSummonedUnit->InitForPool();
  }
  return true;
}

}  // namespace

// As in any fight between two players, the town's bonuses don't count and no kill pays into the wallet.
void Controller::OnCreate() { BattleModeSingleton::Instance().SetBattleMode(BattleMode::PVPMode); }

void Controller::OnDestroy() { BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave); }

void Controller::OnUpdate() {
  NoticeDeaths();
  if (!gameOn) return;
  spawner->timeToSpawnEnemy += Time::Delta();
  if (spawner->timeToSpawnEnemy >= spawner->spawnerRate) {
    spawner->timeToSpawnEnemy = 0;
    spawner->EnemySpawn();
  }
  WinCondition();
  timer += Time::Delta();
  if (timer >= kHurrySeconds) isHurry = true;
  txtTimer->text = fmt::format("{:.2f}", timer);
}

// A body lies on the field for a while before the pool hands it out again, so no death is missed.
void Controller::NoticeDeaths() {
  for (const bool isEnemy : {false, true})
    for (const SummonUnitBase* unit : spawner->InField(isEnemy))
      if (unit && unit->IsUnitDieCheck()) WhenEnemyDie(*unit);
}

void Controller::WhenEnemyDie(const SummonUnitBase& unit) {
  const bool isEnemy = unit.unitTag() != UnitTag::Player;
  Spawner::Units& units = spawner->InField(isEnemy);
  const auto entry = std::ranges::find(units, &unit, &Ref<SummonUnitBase>::Get);
  if (entry == units.end()) return;
  *entry = nullptr;
  const int reward = Random::Rules().Range(8, 15);
  spawner->playerDataPvpA->ReturnMana(isEnemy ? reward / 2 : reward);
  spawner->playerDataPvpB->ReturnMana(isEnemy ? reward : reward / 2);
}

void Controller::BattleButton() {
  gameOn = true;
  battleButton->SetActive(false);
  statDisplay->SetActive(false);
  if (!GameState::IsPlaying()) GameState::Instance->WhenPlayingPhase();
  spawner->EnemySpawn();
}

void Controller::WinCondition() {
  if (spawner->enemyWave >= spawner->maxEnemyWave && std::ranges::none_of(spawner->enemyInField, &Ref<SummonUnitBase>::Get)) GameOver();
}

void Controller::GameOver() {
  Log::Info("Game Over .  .  .");
  gameOn = false;
  ShowStatAfterGame();
  if (TakeOffTheField(spawner->heroInField)) TakeOffTheField(spawner->enemyInField);

  // Whoever is left stops fighting.
  GameState::Instance->state = StateGame::VictoryPhase;
  for (const bool isEnemy : {false, true})
    for (const SummonUnitBase* unit : spawner->InField(isEnemy))
      if (unit && !unit->IsUnitDieCheck()) unit->cloneDataSummonedUnit->UnitAnimationController()->AnimationIdle();
}

void Controller::ShowStatAfterGame() {
  txtKnightSummon->text = fmt::format("You summon knight {} unit", spawner->heroSpawnCount[0]);
  txtArcherSummon->text = fmt::format("You summon Archer {} unit", spawner->heroSpawnCount[1]);
  txtMageSummon->text = fmt::format("You summon Mage {} unit", spawner->heroSpawnCount[2]);
  statDisplay->SetActive(true);
}
