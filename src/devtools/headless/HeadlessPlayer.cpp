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
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "engine/core/Engine.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/saving/CloudControl.h"
#include "player/saving/CloudUpdate.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"

namespace {

constexpr int kFramesBetweenTaps = 2 * Time::kFramesPerSecond;
constexpr int kLongestWaitSeconds = 600;
constexpr int kMostTries = 100;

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
  if (const std::string& failure = CloudControl::Instance->cloudUpdate->LastFailure(); !failure.empty())
    throw std::runtime_error("the progress cannot be saved: " + failure);
}

// Nobody spends mana on the first lone goblin.
bool IsWorthMana() {
  constexpr size_t kCrowd = 5;
  const UnitList enemies = CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy);
  return enemies.size() >= kCrowd ||
         std::ranges::any_of(enemies, [](const StatsUnitController* enemy) { return enemy->dataUnit.unitGenre == UnitGenre::Boss; });
}

}  // namespace

std::string BattleReport::ToText() const {
  return fmt::format("wave {} {} {:.1f} s coins {} speed {:.0f}x", wave, won ? "won" : "lost", seconds, coinsOwned, speed);
}

void HeadlessPlayer::WaitUntilReady() {
  NavigatorManager::isDisableNav = true;
  TickUntil("the castle", [] { return Game::IsReady() && GameState::Is(StateGame::PreparePhase) && UITeamFormat::Instance->IsLoaded(); });
}

BattleReport HeadlessPlayer::PlayBattle(const DataWorldBoss* boss) {
  WaitUntilReady();
  GoShopping();
  UIPanelController::Instance->CloseAllPanel(false);

  const Ref<T_WaveControl> waves = T_WaveControl::instance;
  const auto realStart = std::chrono::steady_clock::now();
  const int64_t start = Time::Steps();
  BattleReport report{.wave = T_WaveControl::CurrentWave()};
  boss ? ModuleWorldBossWave::Fight(*boss) : waves->StartBattle();

  int64_t nextTap = start;
  TickUntil(fmt::format("the end of wave {}", report.wave), [&] {
    if (usesAbilities && Time::Steps() >= nextTap) {
      if (boss || IsWorthMana()) TapAnAbility();
      nextTap += kFramesBetweenTaps;
    }
    return !GameState::IsPlaying();
  });
  report.won = GameState::Is(StateGame::VictoryPhase);
  report.seconds = static_cast<float>(Time::Steps() - start) * Time::kStep;
  report.speed = report.seconds / std::chrono::duration<double>(std::chrono::steady_clock::now() - realStart).count();
  report.castleHealth = waves->playerCastle()->CurrentPercentHP();

  WaitUntilReady();
  RequireSaving();
  report.coinsOwned = CurrencyStorages::Instance->Coin();
  return report;
}

void HeadlessPlayer::GoShopping() {
  if (usesTown) {
    // The castle comes first.
    constexpr int kTownsShare = 5;
    Steward::Collect();
    steward_.Spend(shopper_.Budget() / kTownsShare, Shopper::PriceOfALevel());
  }
  shopper_.Spend();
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

void HeadlessPlayer::PlayUntil(int wave, const std::function<void(const BattleReport&)>& afterBattle) {
  WaitUntilReady();
  for (int tries = 0; T_WaveControl::CurrentWave() < wave;) {
    const BattleReport report = PlayBattle();
    if (afterBattle) afterBattle(report);
    tries = report.won ? 0 : tries + 1;
    if (tries == kMostTries) throw std::runtime_error(fmt::format("wave {} was lost {} times in a row", report.wave, tries));
  }
  UIPanelController::Instance->CloseAllPanel(false);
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
}
