/*
 * Drives a series of test battles as a coroutine and puts the game back afterwards. StartSimulate
 * takes a snapshot, RunFights repeats deploying, fighting and leaving the battle, and derived
 * classes supply the heroes and collect the results through virtual methods. A fight's outcome
 * travels through isWin_: EndBattle sets it, Fight waits for it, and RunFights treats an empty one
 * as a battle left early. Only one simulation can run at a time, and CheckGamePlayTools holds it
 * while it does.
 */
#include "devtools/simulate/SimulateHeroesBase.h"

#include "app/helpers/JDebug.h"
#include "battle/damage/DPSTest.h"
#include "battle/hud/UIWaveBar.h"
#include "battle/phases/GameState.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveGenerate.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "definitions/random/GameSystemSeed.h"
#include "devtools/simulate/DocumentSlots.h"
#include "devtools/simulate/SimulateUtility.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "skills/casting/AutoActiveSkillController.h"

namespace {

// All that a series changes about the game, as it was before. The player is saved now, and not again until the end: so whoever closes the
// game in between loses and gains nothing.
struct GameAsItWas {
  // These members are filled before the constructor's body runs, so they hold the values from
  // before its first change.
  FB_SaveData player = DocumentSlots::RunningDocument();
  int documentNumber = SaveDataController::DocumentNumber();
  bool wasSavingOff = SaveDataManager::Instance->isDisableSaveCloud;
  std::vector<Ref<Object>> bystanders;
  bool isAutoSkill = AutoActiveSkillController::Instance->IsAutoSkill(UnitTag::Player);
  bool isMeterShown = DPSTest::Instance->isActive;
  bool isFixAllSeed = GameSystemSeed::Instance->isFixAllSeed;
  int seedFixed = GameSystemSeed::Instance->seedFixed;

  explicit GameAsItWas(const std::vector<Object*>& others) {
    // The save has to finish before saving is switched off in the next line.
    SaveDataManager::Instance->SaveAndWait();
    SaveDataManager::Instance->isDisableSaveCloud = true;
    // Only objects that were active are hidden and remembered, so Restore does not wake one that
    // was already off.
    for (Object* other : others)
      if (other->IsActive()) bystanders.emplace_back(other)->SetActive(false);
  }

  void Restore() const {
    for (Object* other : bystanders) other->SetActive(true);
    // A document that has come meanwhile, as after a gap in the connection, knows nothing of the series.
    if (SaveDataController::DocumentNumber() == documentNumber) SaveDataController::SetTemporarySave(player);
    SaveDataManager::Instance->isDisableSaveCloud = wasSavingOff;
    AutoActiveSkillController::Instance->SetAutoATKByBTN(isAutoSkill);
    DPSTest::Instance->isActive = isMeterShown;
    GameSystemSeed::Instance->isFixAllSeed = isFixAllSeed;
    GameSystemSeed::Instance->seedFixed = seedFixed;
  }
};

}  // namespace

// With no tier ticked the list is empty, which means no tier and not all of them.
std::vector<UnitTier> SimulateHeroesBase::HeroesSetting::Tiers() const {
  std::vector<UnitTier> tiers;
  if (isRunHeroTierI) tiers.push_back(UnitTier::I);
  if (isRunHeroTierII) tiers.push_back(UnitTier::II);
  if (isRunHeroTierIII) tiers.push_back(UnitTier::III);
  return tiers;
}

std::vector<Object*> SimulateHeroesBase::Bystanders() const { return {&TownArchersCollectorControl::Instance->object()}; }

Routine SimulateHeroesBase::StartSimulate() {
  if (CheckGamePlayTools::simulation || !GameState::Is(StateGame::PreparePhase)) {
    Log::Error("A simulation starts between battles, and one at a time");
    co_return;
  }
  // Asked before the snapshot, so a series with nothing to fight ends without a save or any change
  // to the game.
  if (!BeginSeries()) co_return;

  // Must come before the meter and the seed are changed below, or Restore would bring back the
  // simulation's own settings.
  const GameAsItWas before(Bystanders());
  CheckGamePlayTools::simulation = this;
  DPSTest::Instance->isActive = true;
  if (systemSetting.isFixSeed) {
    GameSystemSeed::Instance->isFixAllSeed = true;
    GameSystemSeed::Instance->seedFixed = systemSetting.seed;
  }
  // A failure is reported and goes no further, so the clean-up below runs in any case and the
  // results so far are still written.
  try {
    co_await RunFights();
  } catch (...) {
    ReportFailure("a simulation", &typeid(*this));
  }
  CheckGamePlayTools::simulation = nullptr;
  // Putting the document back takes more than this call, so the loop below waits until the save is
  // rebuilt and the team has loaded before the results are written.
  before.Restore();
  while (!SaveDataController::IsRebuilt() || !UITeamFormat::Instance->IsLoaded()) co_await NextFrame();
  JDebug::SetMessage("WriteCSV");
  WriteCSV();
}

Routine SimulateHeroesBase::RunFights() {
  while (InputNextData()) {
    co_await Fight();
    // The result is taken while the battle still stands, before leaving it can change what the
    // meter and the lists hold.
    if (isWin_) SaveOnCSV(*isWin_);
    // A generated wave may still be sending enemies, and they must not arrive after the battle has
    // closed.
    spawning_.Stop();
    T_WaveControl::instance->ExitBattle();
    while (!GameState::Is(StateGame::PreparePhase)) co_await NextFrame();
    // No verdict means that something other than EndBattle ended the fight. Its figures are
    // dropped, and the remaining fights are not started.
    if (!isWin_) {
      Log::Warning("The battle was left: the simulation ends here");
      co_return;
    }
  }
}

Routine SimulateHeroesBase::Fight() {
  // The heroes who had to make room are gone at the end of the frame.
  co_await NextFrame();
  // Verdict, hits and time are cleared before the battle starts, so nothing from the last fight
  // counts in this one.
  isWin_.reset();
  damageList.clear();
  countingTime = 0;
  T_WaveControl::instance->StartBattle();
  AutoActiveSkillController::Instance->SetAutoATKByBTN(true);
  const std::int64_t start = Time::Steps();
  while (!isWin_ && GameState::IsPlaying()) {
    co_await NextFrame();
    // Time is counted in game steps and not by the clock, so a slow machine does not change the
    // figures.
    countingTime = static_cast<float>(Time::Steps() - start) / Time::kFramesPerSecond;
    // Only test enemies have a time limit, and reaching it counts as a win so that the result is
    // saved. A generated wave runs until a verdict comes or the battle stops.
    if (!enemySetting.isGenerateWave && countingTime > systemSetting.maxTime) EndBattle(true);
  }
}

// This comes in the middle of a blow, so the battle is left in the fight's next step.
void SimulateHeroesBase::EndBattle(bool isWin) {
  // The first verdict stands; a later call in the same fight changes nothing.
  if (!isWin_) isWin_ = isWin;
}

// Hits after the verdict are not recorded, though the answer is the same as before: false if the
// enemies have unlimited HP, true otherwise.
bool SimulateHeroesBase::RecordHit(const DamageData& hit) {
  if (!isWin_) damageList.push_back(hit);
  return !enemySetting.isUnlimitHP;
}

void SimulateHeroesBase::SpawnUnitTestSimulate() {
  // The meter starts from zero with each spawn, so its readings belong to one fight.
  DPSTest::Instance->Reset();
  if (enemySetting.isGenerateWave) return SpawnWaveTestSimulate();
  if (!enemySetting.dataSummonedUnit) return Log::Error("The simulation names no test enemy");
  const auto grid = SimulateUtility::SetEnemyPosition(enemySetting.spawnFarToCastle, enemySetting.gap);
  // The smaller of amount and grid size decides: 10 enemies on a grid of 6 positions gives 6.
  for (int i = 0; i < enemySetting.amount && i < std::ssize(grid); ++i)
    SimulateUtility::SpawnEnemySingleType(enemySetting.level, *enemySetting.dataSummonedUnit, grid[i]);
}

void SimulateHeroesBase::SpawnWaveTestSimulate() {
  T_WaveControl& waves = *T_WaveControl::instance;
  // Wave numbers start at 1, so a setting of 0 or less plays the first wave.
  const int wave = std::max(enemySetting.currentWave, 1);
  waves.WaveSet(wave);
  waves.ReplacePlayList(WaveGenerate::Instance->GetMonsterWave(wave, BattleMode::Wave));
  const Vec2 offset{RandomSystemSeed::RandomRange(SeedType::Position, -0.5f, 0.5f),
                    RandomSystemSeed::RandomRange(SeedType::Position, -1.f, 1.f)};
  // The handle is kept so that RunFights can stop the spawning when the fight ends first.
  spawning_ = StartRoutine(EnemySpawnController::Instance->SpawnEnemyCoroutine(waves.currentWave, offset));
}

// Replaces the whole hero row and answers with the heroes who were really placed, which can be
// fewer than were asked for.
Heroes SimulateHeroesBase::Deploy(Heroes heroes, int level) {
  HeroCollectorControl& row = *HeroCollectorControl::Instance;
  // Clears up to the limit and not just the open slots, so no hero from before stays behind in a
  // higher one.
  for (int slot = 0; slot < row.SlotLimit(); ++slot) row.ClearOnSlot(slot);
  // Unset entries go before the count is checked, so they neither take up a slot nor reach the
  // dereference below.
  std::erase(heroes, nullptr);
  if (const int open = row.SlotCount(); std::ssize(heroes) > open) {
    JDebug::SetWarningMessage(fmt::format("unit {}  slot is Full : {}", open, open));
    // With 5 heroes and 3 open slots, the first three stay and the last two are dropped after the
    // warning.
    heroes.resize(open);
  }
  for (int slot = 0; slot < std::ssize(heroes); ++slot) InitHeroOnSlot(*heroes[slot], level, slot);
  return heroes;
}
