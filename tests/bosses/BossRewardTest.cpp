/*
 * Checks what a world boss battle pays and what is remembered of it: the strength of each round,
 * the rates of the drops, the coins and shards, and the counts of wins and losses. Rewards follow
 * a fixed path: the battle ends, the result panel opens, and only claiming or closing it pays.
 * Several tests restart the game along that path to see that a reward is neither lost nor paid
 * twice. The last two look at the boss tile that lures the player and at the saved progress.
 */
#include <fmt/format.h>

#include "battle/hud/UIFailPanel.h"
#include "bosses/WorldBossTest.h"
#include "bosses/progress/ExtensionWorldBossReward.h"
#include "bosses/progress/PlayerBattleWorldBoss.h"
#include "bosses/screens/UIEndBattleWorldBoss.h"
#include "bosses/screens/WorldBossVFXButton.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaRange.h"
#include "engine/ui/Image.h"
#include "live/Uninvited.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/items/InventoryItemSystem.h"

namespace {

using namespace PlayerBattleWorldBoss;

struct BossRewardTest : WorldBossTest {
  static UIEndBattleWorldBoss& Result() { return *UIPanelController::Instance->endBattleWorldBoss; }
  static int64_t Coins() { return CurrencyStorages::Instance->Coin(); }
  static int Shards() { return InventoryItemSystem::Instance->GetAmountItem("i003"); }
};

TEST_F(BossRewardTest, EachRoundIsStronger) {
  FormulaRange::Instance().USE_FOR_WORLD_BOSS_ROUND_DIRECT_POWER_20 = {};
  const WorldBossGrowth growth{.baseWavePower = 100, .percentPowerPerRound = 10, .waveUnlock = 20, ._description = ""};
  const struct {
    // Each round adds 10 percent of the base, not of the round before: 110, 120, 130, where
    // compounding would give 121 in the second.
    int round, wave, power;
  } rounds[] = {{0, 110, 784}, {1, 120, 843}, {2, 130, 900}};
  for (const auto& [round, wave, power] : rounds) {
    EXPECT_EQ(growth.GetWaveWorldBoss(round), wave);
    EXPECT_EQ(growth.PowerWBOnRound(round), power);
  }
  // Neighboring waves must lie close together here, so the formula may not jump at 10,000.
  EXPECT_NEAR(WorldBossGrowth::GetMaxPowerInWave_2(10'001), WorldBossGrowth::GetMaxPowerInWave_2(10'000), 30);
}

TEST_F(BossRewardTest, DropsGrowEverMoreSlowlyUpToTheirLimit) {
  const struct {
    DropPool pool;
    int round;
    float rate;
  } cases[] = {{{nullptr, 0, 0, 0}, 9, 0},
               {{nullptr, 0, 0.3f, 0}, 0, 0.5f},
               {{nullptr, 250, 0, 1}, 9, 250},
               {{nullptr, 100, 10, 0}, 2, 129.701f},
               {{nullptr, 100, 10, 2}, 50, 200}};
  // A last field of 2 stops the growth at twice the base, 100 * 2 = 200 even in round 50. With 0
  // there is no such limit, as the 129.701 shows.
  for (const auto& [pool, round, rate] : cases) EXPECT_NEAR(pool.DropRate(round), rate, 0.001f);

  int items = 0;
  for (int kill = 0; kill < 1000; ++kill) items += DropPool::RollAmount(250);
  // A rate of 250 means 2.5 items on average, so 1000 kills give about 2500. The margin leaves
  // room for chance.
  EXPECT_NEAR(items, 2500, 60);
  const DropPool::Range promised = cases[2].pool.RangeItemDrops(250);
  EXPECT_EQ(std::pair(promised.least, promised.most), std::pair(2, 4));
}

TEST_F(BossRewardTest, TheDamageDecidesTheRewardAndTheCastleTheCount) {
  // The pool of the first round holds for all four battles, because the only win comes last.
  const auto pool = static_cast<float>(FormulaCurrency::GetPoolCoinInWave(FireDemon().worldBossGrowth.GetWaveWorldBoss(0)));
  const struct {
    const char* what;
    float healthLeft;
    bool falls, leaves;
    float coins;
    int wins, losses;
  } battles[] = {{"too little damage", 41, true, false, 0, 0, 1},
                 {"a good try", 20, true, false, pool * 0.04f, 0, 2},
                 {"a withdrawal", 20, false, true, 0, 0, 2},
                 {"a kill", 0, false, false, pool * 0.5f, 1, 2}};
  for (const auto& battle : battles) {
    SCOPED_TRACE(battle.what);
    const int64_t before = Coins();
    Wound(Fight(FireDemon()), 100 - battle.healthLeft);
    if (battle.falls) Castle().UnitForcePercentDamaged(100, true);
    if (battle.leaves) T_WaveControl::instance->ExitBattle();
    ASSERT_TRUE(RunUntilBackHome());

    EXPECT_EQ(UIFailPanel::Instance->IsActivePanel(), battle.falls && battle.coins == 0);
    EXPECT_EQ(Result().IsActivePanel(), battle.coins > 0);
    EXPECT_EQ(Coins(), before);
    // Nothing is paid before this call, and the second one must add nothing. When no result is
    // shown, claiming pays nothing at all.
    Result().ClaimItem();
    Result().ClaimItem();
    // Allows one coin for rounding and a thousandth for the precision of floats.
    EXPECT_NEAR(static_cast<float>(Coins() - before), battle.coins, 1 + battle.coins * 0.001f);
    EXPECT_EQ(Shards() > 0, battle.wins > 0);
    EXPECT_EQ(GetRoundWinBoss("wb001"), battle.wins);
    EXPECT_EQ(GetRoundLoseBoss("wb001"), battle.losses);
  }
  EXPECT_EQ(T_WaveControl::CurrentWave(), 1);
}

TEST_F(BossRewardTest, AGameThatIsClosedOnTheResultPaysItOnceAfterwards) {
  Fight(FireDemon()).BossUnit().UnitForceDie(true);
  ASSERT_TRUE(RunUntilBackHome());
  RunSeconds(2);
  RestartGame();
  EXPECT_EQ(GetRoundWinBoss("wb001"), 1);
  // The win is already saved, but its reward still waits for the result panel, which comes back by
  // itself after the restart.
  EXPECT_EQ(Shards(), 0);

  ASSERT_TRUE(RunUntil([] { return Result().IsActivePanel(); }));
  // Closing the panel without claiming must pay as well.
  UIPanelController::Instance->ClosePanel();
  const int shards = Shards();
  const int64_t coins = Coins();
  EXPECT_GT(shards, 0);

  RunSeconds(2);
  RestartGame();
  RunSeconds(3);
  // The second restart shows that the payment was saved too: no panel and no further items.
  EXPECT_FALSE(Result().IsActivePanel());
  EXPECT_EQ(Shards(), shards);
  EXPECT_EQ(Coins(), coins);
}

TEST_F(BossRewardTest, TheBossLuresFromItsTileOnlyWhileThePlayerIsNotBusy) {
  Uninvited::areWelcome = true;
  T_WaveControl::instance->SkipWaveSimulate(FireDemon().worldBossGrowth.waveUnlock);
  GameState::Instance->WhenPreparePhase();
  CurrencyStorages::Instance->AddCoin(1'000'000, Gain::Gift);
  // Past the levels that open a building.
  TownArchersCollectorControl::Instance->JustLevelUp(200);
  // Checks each time that the boss's head is visible, so the answer depends on the luring effect
  // alone.
  const auto luresAfter = [](float seconds) {
    RunSeconds(seconds);
    EXPECT_TRUE(WorldBossVFXButton::Instance->headIcon->IsVisible());
    return WorldBossVFXButton::Instance->effectPlace->IsActive();
  };
  EXPECT_FALSE(luresAfter(4)) << "its announcement is open";
  UIPanelController::Instance->CloseAllPanel();
  EXPECT_TRUE(luresAfter(0.1f));

  for (int tap = 0; tap < 4; ++tap) TownArchersCollectorControl::Instance->UpgradeClick();
  EXPECT_FALSE(luresAfter(0.1f)) << "several levels are on offer";
  // Rules out a panel as the reason for the silence above; the offered levels alone cause it, and
  // it passes within a few seconds.
  ASSERT_TRUE(UIPanelController::Instance->IsZeroPanel());
  EXPECT_TRUE(luresAfter(3.5f));
}

TEST_F(BossRewardTest, WinsAreKeptForTheKnownBossesOnly) {
  SetProgress("wb002", 4);
  AddProgress("wb002");
  AddProgress("nobody");
  const FB_SaveData& document = *SaveDataController::TemporarySave();
  EXPECT_EQ(document.Player_WB_Win_FireDemon, 0);
  // Set to 4 and raised by one. The unknown name is ignored: it gets no record of its own and
  // reads as 0.
  EXPECT_EQ(document.Player_WB_Win_MistWalker, 5);
  EXPECT_EQ(document.WorldBossProgresses.size(), 2u);
  EXPECT_EQ(GetRoundWinBoss("nobody"), 0);
}

}  // namespace
