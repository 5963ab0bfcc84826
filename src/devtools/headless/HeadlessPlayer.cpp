#include "devtools/headless/HeadlessPlayer.h"

#include <chrono>
#include <cstdio>

#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneBase.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/UIEndBattleLand.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/flags/UIFlagSkillIcon.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "devtools/headless/Shopper.h"
#include "devtools/headless/Steward.h"
#include "engine/core/Engine.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"

namespace {

constexpr int kFramesBetweenTaps = 2 * Time::kFramesPerSecond;
constexpr int kLongestWaitSeconds = 600;
constexpr int kMostTries = 100;
constexpr int kBattlesADay = 30;
// Of the castle's health; below it the flag is worth its mana.
constexpr float kInDanger = 0.5f;

void TickUntil(std::string_view what, const std::function<bool()>& done) {
  for (const double end = Time::RealNow() + kLongestWaitSeconds; !done(); Engine::Tick())
    if (Time::RealNow() > end || Engine::IsQuitRequested()) throw std::runtime_error(fmt::format("waited in vain for {}", what));
}

// A dialog that only one of its buttons ends: the session has expired, or the game is too old.
UIConfirmPanel* LockedDialog() {
  UIConfirmPanel* dialog = UIPanelController::Instance->confirmPanel;
  return dialog && dialog->isLocked ? dialog : nullptr;
}

// A wave that was not saved has not been won.
void RequireSaving() {
  if (const UIConfirmPanel* dialog = LockedDialog()) throw std::runtime_error("the game says: " + dialog->titleMPText->text);
  if (const std::string& refusal = SaveDataManager::Instance->Refusal(); !refusal.empty())
    throw std::runtime_error("the progress cannot be saved: " + refusal);
}

// Nobody spends mana on the first lone goblin.
bool IsWorthMana() {
  constexpr size_t kCrowd = 5;
  const UnitList enemies = CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy);
  return enemies.size() >= kCrowd || T_WaveControl::instance->lastBattleMode == BattleMode::WorldBoss ||
         std::ranges::any_of(enemies, [](const StatsUnitController* enemy) { return enemy->dataUnit.unitGenre == UnitGenre::Boss; });
}

}  // namespace

std::string BattleReport::ToText() const {
  const std::string foe = outing.empty() ? fmt::format("wave {}", wave) : outing;
  return fmt::format("{} {} {:.1f} s coins {} speed {:.0f}x", foe, won ? "won" : "lost", seconds, coinsOwned, speed);
}

void HeadlessPlayer::WaitUntilReady() {
  NavigatorManager::isDisableNav = true;
  TickUntil("the castle", [] { return Game::IsReady() && GameState::Is(StateGame::PreparePhase) && UITeamFormat::Instance->IsLoaded(); });
}

BattleReport HeadlessPlayer::PlayBattle() {
  return Fight("", [] { T_WaveControl::instance->StartBattle(); });
}

BattleReport HeadlessPlayer::PlayBattle(const DataWorldBoss& boss) {
  return Fight(boss.ID(), [&] { ModuleWorldBossWave::Fight(boss); });
}

BattleReport HeadlessPlayer::PlayBattle(const WorldMapLandData& land) {
  const BattleReport report = Fight(land.idPoint, [&] {
    WorldMapSystem::Instance->StartLandBattle(land);
    TickUntil("the march", GameState::IsPlaying);
  });
  UIPanelController::Instance->endBattleLand->ClosePanel();
  return report;
}

BattleReport HeadlessPlayer::Fight(std::string outing, const std::function<void()>& start) {
  WaitUntilReady();
  GoShopping();

  const Ref<T_WaveControl> waves = T_WaveControl::instance;
  const auto realStart = std::chrono::steady_clock::now();
  const int64_t firstStep = Time::Steps();
  BattleReport report{.outing = std::move(outing), .wave = T_WaveControl::CurrentWave()};
  ++battlesToday_;
  start();

  int64_t nextTap = firstStep;
  TickUntil(fmt::format("the end of wave {}", report.wave), [&] {
    if (usesAbilities && Time::Steps() >= nextTap) {
      if (IsWorthMana()) TapAnAbility();
      if (waves->playerCastle()->CurrentPercentHP() < kInDanger) FlagCollectorControl::Instance->uiFlagSkillIcon->UseSkill();
      nextTap += kFramesBetweenTaps;
    }
    return !GameState::IsPlaying();
  });
  report.won = GameState::Is(StateGame::VictoryPhase);
  report.seconds = static_cast<float>(Time::Steps() - firstStep) * Time::kStep;
  report.speed = report.seconds / std::chrono::duration<double>(std::chrono::steady_clock::now() - realStart).count();
  report.castleHealth = waves->playerCastle()->CurrentPercentHP();

  WaitUntilReady();
  RequireSaving();
  report.coinsOwned = CurrencyStorages::Instance->Coin();
  return report;
}

void HeadlessPlayer::GoShopping() {
  const int taste = static_cast<int>(std::abs(Engine::Options().seed.value_or(0) % 1000));
  if (seeksRewards) Steward::ClaimRewards();
  if (usesTown) {
    Steward::DoTheRounds();
    Armourer::SortOutTheBag();
  }
  purse_.CountIncome();
  for (bool hasBought = true; hasBought;) {
    Offers offers;
    Shopper::Look(offers, taste);
    if (usesTown) {
      Steward::Look(offers);
      armourer_.Look(offers);
    }
    hasBought = purse_.BuyOneOf(offers);
    if (!hasBought)
      while (Shopper::RaiseTheLowest(purse_)) hasBought = true;
  }
}

// The heroes take turns, so that the cheapest ability does not get all the mana.
void HeadlessPlayer::TapAnAbility() {
  const auto& slots = HeroCollectorControl::Instance->slots;
  for (size_t asked = 0; asked < slots.size(); ++asked) {
    const CloneBase* hero = slots[nextHero_++ % slots.size()]->current;
    ISkillControl* skills = hero ? hero->ISkillControl() : nullptr;
    const std::shared_ptr<ISkill> ability = skills ? skills->TryGetActiveSkill() : nullptr;
    if (ability && ability->IsReady() && ability->IsSkillCondition() && skills->SkillHasTarget()) return skills->OnMouseDown();
  }
}

void HeadlessPlayer::GoOnOutings(const Listener& afterBattle) {
  constexpr int kWavesAfterAWin = 15, kWavesAfterALoss = 30;
  const int wave = T_WaveControl::CurrentWave();
  const auto tryWhenDue = [&](const std::string& id, const auto& foe) {
    if (wave < nextOuting_[id]) return;
    const BattleReport report = PlayBattle(foe);
    if (afterBattle) afterBattle(report);
    nextOuting_[id] = wave + (report.won ? kWavesAfterAWin : kWavesAfterALoss);
  };
  for (const DataWorldBoss* boss : ReadDataWorldBoss::Instance().bossUnits)
    if (boss->worldBossGrowth.IsUnlock(wave)) tryWhenDue(boss->ID(), *boss);
  if (!WorldMapSystem::IsOffered()) return;
  for (const WorldMapLandData* land : DataWorldMapPoints::Instance().ArrayData())
    if (!land->monster.worldBoss && wave > land->levelWaveMonsters && !PlayerMapProgress::Instance->IsLandConquered(*land))
      tryWhenDue(land->idPoint, *land);
}

// The next day begins with a load, as if the game had been closed.
void HeadlessPlayer::Sleep() {
  battlesToday_ = 0;
  SaveDataManager::Instance->SaveAndWait();
  DateTime::ShiftVirtualClock(std::chrono::hours(23) + std::chrono::minutes(30));
  const int yesterdays = SaveDataController::DocumentNumber();
  SaveDataManager::Instance->LoadOnCloudStorage();
  TickUntil("the morning", [&] { return SaveDataController::DocumentNumber() != yesterdays && SaveDataController::IsRebuilt(); });
}

void HeadlessPlayer::PlayUntil(int wave, const Listener& afterBattle) {
  WaitUntilReady();
  for (int tries = 0; T_WaveControl::CurrentWave() < wave;) {
    if (seeksRewards) {
      if (battlesToday_ >= kBattlesADay) Sleep();
      GoOnOutings(afterBattle);
    }
    const BattleReport report = PlayBattle();
    if (afterBattle) afterBattle(report);
    tries = report.won ? 0 : tries + 1;
    if (tries == kMostTries) throw std::runtime_error(fmt::format("wave {} was lost {} times in a row", report.wave, tries));
  }
  UIPanelController::Instance->CloseAllPanel();
}

void PlayWaves(int count) {
  HeadlessPlayer::WaitUntilReady();
  if (const UIConfirmPanel* dialog = LockedDialog()) {
    Log::Warning("The game says: {}", dialog->titleMPText->text);
    dialog->okButton->InvokeBTN();
    TickUntil("the reload", [] { return SaveDataController::isCloudLoaded; });
    HeadlessPlayer::WaitUntilReady();
  }
  HeadlessPlayer().PlayUntil(Saturate<int>(int64_t{T_WaveControl::CurrentWave()} + count), [](const BattleReport& report) {
    fmt::print("{}\n", report.ToText());
    std::fflush(stdout);
  });
  Engine::NotifyQuit();
  RequireSaving();
  if (SaveDataManager::Instance->IsUnsaved()) throw std::runtime_error("the last progress has not reached the cloud");
}
