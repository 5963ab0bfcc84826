// Beginners who spend by feel, and follow the advice after each lost battle.
#include "app/panels/UIPanelController.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/Upstairs.h"
#include "battle/hud/Advice.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "engine/math/Random.h"
#include "engine/play/Sight.h"
#include "engine/ui/Text.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "support/LateGame.h"

namespace {

// What a person taps where a hint leads.
const std::map<std::string, std::vector<std::string>> kWaysToFollow{
    {"Fill the empty places", {"Deploy", "Buy", "Yes"}},
    {"Make your heroes stronger", {"Upgrade", "Promote", "II C*", "Promote/* Crystal", "Yes"}},
    {"Hand out your gear", {"Weapon slot/Empty", "Equip", "Accessory slot/Empty", "Equip"}},
    {"Spend your skill points", {"Levelup"}},
    {"Claim your quests", {"Daily", "Claim", "Weekly", "Claim", "Chapter", "Claim"}},
    {"Build in the town", {"building slot *", "Equip"}},
};

struct AdviceTest : GameTest {
  // For the castle, the archers or a hero, most often the first. Until something is too dear.
  void SpendByFeel() {
    TierUnitCollector& heroes = *HeroCollectorControl::Instance;
    for (bool canPay = true; canPay;) {
      if (random_.Value() < 0.6f) {
        std::vector<const UIUnitSlot*> manned(heroes.slots.begin(), heroes.slots.end());
        std::erase_if(manned, [](const UIUnitSlot* slot) { return !slot->IsUse(); });
        size_t favourite = 0;
        while (favourite + 1 < manned.size() && random_.Value() < 0.5f) ++favourite;
        canPay = heroes.LevelUp(*manned[favourite]->data, 1);
      } else {
        CoinUpgradeControl* part = CastleUpgradeControl::Instance;
        if (random_.Value() < 0.5f) part = TownArchersCollectorControl::Instance;
        canPay = part->LevelUp(1);
      }
    }
  }

  static bool Fight() {
    UIPanelController::Instance->CloseAllPanel(false);
    T_WaveControl::instance->StartBattle();
    PlayOrThrow("auto-cast");
    EXPECT_TRUE(RunUntil([] { return !GameState::IsPlaying(); }, 600));
    const bool isWon = GameState::Is(StateGame::VictoryPhase);
    EXPECT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
    RunSeconds(1);
    return isWon;
  }

  static int64_t Purse() {
    const CurrencyStorages& wallet = *CurrencyStorages::Instance;
    return wallet.Coin() + wallet.Crystal() + wallet.SkillPoint();
  }

  // Again, as long as it pays or is paid for.
  static void Tap(const std::string& thing) {
    for (int64_t before = -1; before != Purse() && Sight().PointOf(thing);) {
      before = Purse();
      PlayOrThrow(fmt::format("tap \"{}\"", thing));
      RunSeconds(0.5f);
    }
  }

  // To the end: it speaks of all places, all gear, all quests.
  static void Follow(const UIFailPanel::Hint& hint) {
    const std::string what = hint.what->text;
    const auto deed = kWaysToFollow.find(what);
    if (deed == kWaysToFollow.end()) return;
    hint.go->InvokeBTN();
    for (int left = 12; left > 0; --left) {
      RunSeconds(1);
      std::ranges::for_each(deed->second, Tap);
      UIPanelController::Instance->CloseAllPanel(false);
      RunSeconds(0.1f);
      const std::vector<Advice> next = Upstairs::WhatWouldHelp();
      const auto again = std::ranges::find(next, what, &Advice::what);
      if (again == next.end()) return;
      again->go();
    }
  }

  int BattlesUntilWave(int wave) {
    int battles = 0;
    for (; T_WaveControl::CurrentWave() < wave && battles < 200; ++battles) {
      if (!Fight()) std::ranges::for_each(UIFailPanel::Instance->hints, Follow);
      SpendByFeel();
    }
    return battles;
  }

  Random random_;
};

TEST_F(AdviceTest, ItLeadsThroughFortyWavesInSixtyBattles) {
  constexpr int kBeginners = 4;
  int battles = 0;
  for (int seed = 1; seed <= kBeginners; ++seed) {
    RestartGame({.dataFolder = TempFolder() / std::to_string(seed), .seed = seed});
    random_.Seed(seed);
    battles += BattlesUntilWave(41);
  }
  fmt::print("{} battles for each\n", battles / kBeginners);
  EXPECT_LE(battles, 60 * kBeginners);
}

}  // namespace
