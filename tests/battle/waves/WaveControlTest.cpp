/*
 * Plays whole battles through the wave controller and checks how each is settled: which phases are
 * announced and how often, which wave number is kept, and what becomes of the time scale. The
 * fixture counts the victory, lose and end phases through listeners and sets the wave to 12, so a
 * plain win reads as 13 afterwards. A test starts a battle, ends it by EndBattle, ExitBattle or a
 * fallen castle, and then lets game time run, because the settlement is spread over time. The
 * later tests look at spawning, the enemy pool and the damage score.
 */
#include "app/debug/Tester.h"
#include "app/panels/UIPanelController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/damage/DPSTest.h"
#include "battle/damage/DamageData.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "engine/core/Scenes.h"
#include "engine/play/Play.h"
#include "live/WaveReward.h"
#include "live/autobattle/UIAutoPlayTime.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ConditionTriggerController.h"
#include "support/GameTest.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

struct WaveControlTest : GameTest {
  T_WaveControl& waves = *T_WaveControl::instance;
  GameState& phases = *GameState::Instance;
  int victories = 0, losses = 0, endPhases = 0;

  WaveControlTest() {
    phases.VictoryPhase.Add([this] { ++victories; });
    phases.LosePhase.Add([this] { ++losses; });
    phases.EndPhase.Add([this] { ++endPhases; });
    // With both chances at zero a win pays a fixed amount, so a test can expect exactly one
    // crystal.
    WaveReward::Instance->chanceExtraCoin = WaveReward::Instance->chanceExtraCrystal = 0;
    waves.SkipWaveSimulate(12);
  }

  static bool RunTo(StateGame phase) {
    return RunUntil([&] { return GameState::Is(phase); });
  }
  // The damage equals the health that is left, so one blow is enough whatever the castle has lost
  // before.
  void BreakCastle() { waves.playerCastle()->DamagedCastle(waves.playerCastle()->currentHealth); }
  static size_t Enemies() { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).size(); }
};

TEST_F(WaveControlTest, AWonWaveIsSettledOnceAndRaisesTheSavedWave) {
  const int crystals = CurrencyStorages::Instance->Crystal();
  waves.StartBattle();
  waves.EndBattle();
  // The second call comes while the first settlement is still waiting and must not add a second
  // win.
  waves.EndBattle();
  ASSERT_TRUE(RunTo(StateGame::VictoryPhase));
  const float wonAt = Time::Now();
  ASSERT_TRUE(RunTo(StateGame::PreparePhase));
  EXPECT_NEAR(Time::Now() - wonAt, 1.2f, 0.05f);
  // Gives a second settlement, if one were still waiting, the time to show up in the counters.
  RunSeconds(3);
  EXPECT_EQ(std::tuple(victories, losses, endPhases), std::tuple(1, 0, 1));
  EXPECT_EQ(T_WaveControl::CurrentWave(), 13);
  EXPECT_EQ(CurrencyStorages::Instance->Crystal(), crystals + 1);
}

TEST_F(WaveControlTest, AWinIsSafeWhileItsBannerStillShows) {
  waves.StartBattle();
  waves.EndBattle();
  ASSERT_TRUE(RunTo(StateGame::VictoryPhase));
  // The win is followed by about 1.2 s before the prepare phase, so the restart falls in between.
  // Wave and crystal must therefore be saved by the time the victory phase begins, not when it is
  // over.
  RunSeconds(0.2f);
  RestartGame();
  EXPECT_EQ(T_WaveControl::CurrentWave(), 13);
  EXPECT_EQ(CurrencyStorages::Instance->Crystal(), 1);
}

TEST_F(WaveControlTest, AReplayFightsTheWaveBeforeAndChangesNoWave) {
  waves.lastBattleMode = BattleMode::WorldBoss;
  waves.StartBattleReplay();
  EXPECT_EQ(waves.lastBattleMode, BattleMode::Wave);
  // The replay fights 12 - 1 = 11, while CurrentWave stays at 12 even after the win.
  EXPECT_EQ(waves.WaveCurrent(), 11);
  waves.EndBattle();
  ASSERT_TRUE(RunTo(StateGame::VictoryPhase));
  EXPECT_EQ(T_WaveControl::CurrentWave(), 12);
}

TEST_F(WaveControlTest, ACastleThatFallsAfterTheLastEnemyLosesAndOffersASecondTry) {
  waves.StartBattle();
  waves.EndBattle();
  // The victory is not yet declared at this moment, so the fall of the castle still turns the
  // battle into a loss.
  RunSeconds(0.9f);
  BreakCastle();
  RunSeconds(5);
  EXPECT_EQ(std::tuple(victories, losses, endPhases), std::tuple(0, 1, 1));
  EXPECT_EQ(T_WaveControl::CurrentWave(), 12);
  EXPECT_TRUE(UIFailPanel::Instance->IsActivePanel());
}

TEST_F(WaveControlTest, LeavingDuringTheSettlementSettlesOnceAsLost) {
  waves.StartBattleReplay();
  waves.EndBattle();
  waves.PreExitBattle();
  // The question stays open for 3 s before it is answered, which gives the settlement begun by
  // EndBattle a chance to go on behind it. The counters then show that only the loss was settled.
  EXPECT_EQ(Play().Run("wait 3\ntap Yes\nwait 5"), std::nullopt);
  EXPECT_EQ(std::tuple(victories, losses, endPhases), std::tuple(0, 1, 1));
  EXPECT_FALSE(waves.isReplaying);
  EXPECT_FALSE(GamePlayTimeController::IsGamePause);
}

TEST_F(WaveControlTest, DismissingTheExitQuestionResumesAtTheChosenSpeed) {
  GamePlayTimeController::Instance->SetSpeedGameplayBtn(1.5f);
  waves.StartBattle();
  GamePlayTimeController::Instance->AddUnitBuffSpeed(0.2f);
  for (const char* answer : {"tap No", "key back"}) {
    waves.PreExitBattle();
    EXPECT_EQ(Time::scale, 0);
    EXPECT_EQ(Play().Run(fmt::format("wait 1\n{}\nwait 1", answer)), std::nullopt);
    // The buff is added to the chosen speed: 1.5 + 0.2 = 1.7, where multiplying would give 1.8.
    // Both ways of dismissing the question must bring it back from 0.
    EXPECT_FLOAT_EQ(Time::scale, 1.7f) << answer;
  }
  waves.ExitBattle();
  EXPECT_EQ(Time::scale, 1);
}

TEST_F(WaveControlTest, ABattleBegunBeforeThePreparePhaseIsNotEndedByTheLastOne) {
  // The new battle begins while the old one is still winding down, and the steps left over from
  // the old one must not stop it. The second round starts with the first round's battle still
  // running.
  for (const StateGame impatientIn : {StateGame::LosePhase, StateGame::EndPhase}) {
    waves.StartBattle();
    waves.ExitBattle();
    ASSERT_TRUE(RunTo(impatientIn));
    waves.StartBattle();
    RunSeconds(3);
    EXPECT_TRUE(GameState::IsPlaying());
    EXPECT_GT(Enemies(), 0u);
  }
}

TEST_F(WaveControlTest, LastingSpeedIsCountedAnewForEachBattle) {
  GamePlayTimeController::Instance->AddPermanentBuffSpeed(0.2f);
  waves.StartBattle();
  EXPECT_FLOAT_EQ(Time::scale, 1.2f);
  waves.ExitBattle();
  waves.StartBattle();
  // The buff raised only the battle that followed it, 1 + 0.2 = 1.2, and is gone in the next.
  EXPECT_EQ(Time::scale, 1);
}

TEST_F(WaveControlTest, AnEndPhaseOutOfTurnStillLeadsToThePreparePhase) {
  waves.StartBattle();
  // Called in the middle of play, this leaves the battle running and tells no listener, yet the
  // prepare phase must still be reached.
  phases.WhenEndPhase();
  EXPECT_TRUE(GameState::IsPlaying());
  EXPECT_TRUE(RunTo(StateGame::PreparePhase));
  EXPECT_EQ(endPhases, 0);
}

TEST_F(WaveControlTest, SkippingWavesCancelsTheWaitingSettlement) {
  waves.StartBattle();
  waves.EndBattle();
  waves.SkipWave(3);
  RunSeconds(5);
  EXPECT_EQ(victories, 1);
  // The skip alone accounts for 12 + 3 = 15. A settlement that also raised the wave would give 16.
  EXPECT_EQ(T_WaveControl::CurrentWave(), 15);
}

TEST_F(WaveControlTest, ARollbackEndsTheRunningBattleAndThePauseThatAWindowHadMade) {
  GamePlayTimeController::Instance->SetSpeedGameplayBtn(1.5f);
  waves.StartBattle();
  UIPanelController::Instance->autoPlayTime->OpenPanel();
  SaveDataManager::Instance->LoadOnCloudStorage();
  ASSERT_TRUE(RunTo(StateGame::PreparePhase));
  EXPECT_EQ(std::tuple(victories, losses), std::tuple(0, 1));
  waves.StartBattle();
  // A pause left behind by the window would show here as 0, and a forgotten choice of speed as 1.
  EXPECT_EQ(Time::scale, 1.5f);
}

TEST_F(WaveControlTest, SpawningCountsAsFinishedWithinFivePercentOfTheEnd) {
  const EnemySpawnController& spawner = *EnemySpawnController::Instance;
  // Nothing may die on either side, or the battle could end before the spawning does.
  Tester::Instance->isCastleImmune = Tester::Instance->isEnemyImmune = true;
  // The share must exceed 95 percent, not just reach it: 38 of 40 is exactly 95 percent and does
  // not count, 39 does, and likewise 96 of 100. With 10 units, 9 are only 90 percent, so all must
  // come.
  for (const auto& [amount, finishedAt] : {std::pair{10, 10}, {40, 39}, {100, 96}}) {
    waves.StartBattle();
    waves.ReplacePlayList({1, {{{EnemySet(ReadDataAllSummonedStore::Instance().Find("e001"), amount, 1)}}}});
    waves.StartSpawning();
    EXPECT_EQ(spawner.PercentWave(), 0);
    ASSERT_TRUE(RunUntil([&] { return spawner.IsSummonFinished; }, 300));
    EXPECT_EQ(spawner.count, finishedAt);
    waves.ExitBattle();
  }
}

TEST_F(WaveControlTest, AnEmptyPoolDelaysEnemiesButLosesNone) {
  auto& pool = PoolingObjectController::Instance->summonedUnits;
  const auto clones = std::exchange(pool.items, {});
  // Stops the pool from growing, so that it stays empty until the clones are put back.
  pool.expandPerRound = 0;
  Tester::Instance->isCastleImmune = Tester::Instance->isEnemyImmune = true;
  waves.SkipWaveSimulate(1);
  waves.StartBattle();
  RunSeconds(10);
  EXPECT_EQ(Enemies(), 0u);
  EXPECT_FALSE(ConditionTriggerController::IsWaveProgressMore(0.01f));
  EXPECT_TRUE(ConditionTriggerController::IsWaveProgressLess(0.01f));

  pool.items = clones;
  RunSeconds(80);
  EXPECT_EQ(Enemies(), static_cast<size_t>(waves.currentWave.SumAmount()));
  EXPECT_TRUE(ConditionTriggerController::IsWaveProgressMore(1));
  EXPECT_FALSE(ConditionTriggerController::IsWaveProgressLess(0.99f));
  // This comparison is strict: with N alive, "more than N - 1" holds and "more than N" does not.
  // The progress check above is different and accepts 1 at full progress.
  EXPECT_TRUE(ConditionTriggerController::AmountSummonedAliveMore(UnitTag::Enemy, waves.currentWave.SumAmount() - 1));
  EXPECT_FALSE(ConditionTriggerController::AmountSummonedAliveMore(UnitTag::Enemy, waves.currentWave.SumAmount()));
}

TEST_F(WaveControlTest, TheTestersWaveIsOneDummyWhoseHitsAreOnlyMeasured) {
  EXPECT_EQ(Play().Run("tap Cheats\ntap Switches\ntap \"Test wave switch\"\nkey back\ntap Battle\nwait 60\nexpect \"Damage meter\""),
            std::nullopt);
  EXPECT_EQ(Enemies(), 1u);
  EXPECT_GT(DPSTest::Instance->dps, 0);
  // The hits show up in the damage meter, but neither the battle score nor the castle's health
  // takes notice of them.
  EXPECT_EQ(BattleControllerBase::instance->GetMyDataGroup(UnitTag::Player).sumDmg, 0);
  EXPECT_EQ(waves.playerCastle()->CurrentPercentHP(), 1);
}

TEST_F(WaveControlTest, TheBestAttackersAreRankedByTheirShare) {
  BattleControllerBase& score = *BattleControllerBase::instance;
  for (const auto& [attacker, damage] : {std::pair("bow", 10), {"axe", 25}, {"", 99}, {"bow", 65}}) {
    DamageData hit{.attackerTag = UnitTag::Player};
    std::tie(hit.attackerID, hit.damage_value) = std::tie(attacker, damage);
    score.AddDamageData(hit, "e001");
  }
  // The bow has 10 + 65 = 75 and the axe 25, so the shares are 0.75 and 0.25. The 99 without an
  // attacker name is left out of the total as well as of the ranking.
  EXPECT_THAT(score.GetMVP(1).units, ElementsAre(Pair("bow", 0.75f), Pair("axe", 0.25f)));
  waves.StartBattle();
  EXPECT_EQ(score.GetMyDataGroup(UnitTag::Player).sumDmg, 0);
}

}  // namespace
