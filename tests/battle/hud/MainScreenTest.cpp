#include "app/scenes/BattleModeSingleton.h"
#include "battle/camera/CameraControl.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/play/Play.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "support/LateGame.h"

namespace {

class MainScreen : public GameTest {
 protected:
  static void Do(const std::string& script) { EXPECT_EQ(Play().Run(script), std::nullopt); }
  static float CameraX() { return Camera::Main->object().localPosition.x; }
  static void BreakTheCastle() { T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true); }
};

TEST_F(MainScreen, TheTownButtonGlidesThereAndBackAndAGlideIsNotDisturbed) {
  Do("tap Town");
  EXPECT_FALSE(CameraControl::Instance->MoveCameraToTarget(true));
  Do("tap 1246 998\ndrag 900 500 -400 0\nwait 2\nexpect no \"Castle level-up\"");
  EXPECT_EQ(CameraX(), CameraControl::townPosition.x);
  Do("tap Castle\nwait 2\nexpect \"Castle level-up\"");
  EXPECT_EQ(CameraX(), CameraControl::castlePosition.x);
}

TEST_F(MainScreen, AWithdrawalDuringAGlideStillBringsTheViewHome) {
  Do("tap Town\nwait 2\ntap Battle\nwait 0.5");
  T_WaveControl::instance->ExitBattle();
  RunSeconds(4);
  EXPECT_EQ(CameraX(), CameraControl::castlePosition.x);
}

TEST_F(MainScreen, ALeaderWhoFellStandsAgainInTheNextBattleHoweverSoonItBegins) {
  PlayOrThrow("castle 30\nplace l001t1c1 0\ntap OK\ntap Battle\nwait 1");
  const UnitList leaders = CollectDataAllUnit::Instance->GetLeader(UnitTag::Player);
  ASSERT_EQ(leaders.size(), 1u);
  StatsUnitController& leader = *leaders[0];
  leader.takeDamaged()->UnitForceDie(false);
  T_WaveControl::instance->ExitBattle();
  RunSeconds(0.2f);
  T_WaveControl::instance->StartBattle();
  RunSeconds(4);
  EXPECT_FALSE(leader.IsUnitDie());
  EXPECT_TRUE(leader.object().IsActiveInHierarchy());
  EXPECT_EQ(leader.takeDamaged()->CurrentPercentHP(), 1);
}

TEST_F(MainScreen, TheVictoryBannerShowsWhatTheFirstWaveHasBrought) {
  Do("tap Battle\nwait for VICTORY! within 120\nwait 1.5");
  const CurrencyStorages& purse = *CurrencyStorages::Instance;
  Do(fmt::format("expect Crystals/+{}\nexpect Experience/+{}", purse.Crystal(), purse.EXP()));
}

TEST_F(MainScreen, AFingerThatGoesOnTappingAfterAVictoryStartsNoWave) {
  Do("tap Battle\ntap Speed\ntap Speed\nwait for VICTORY! within 120");
  for (int tap = 0; tap < 8; ++tap) Do("wait 0.25\ntap 1700 1000");
  EXPECT_TRUE(GameState::Is(StateGame::PreparePhase));
  Do("wait 0.7\ntap 1700 1000");
  EXPECT_TRUE(GameState::IsPlaying());
}

TEST_F(MainScreen, ADragMovesTheViewWithinTheLimitsOfThePhase) {
  const std::string left = "drag 100 300 1700 0\nwait 1\n", right = "drag 1800 300 -1700 0\nwait 1\n";
  Do(left + left + "expect no Town");
  EXPECT_FLOAT_EQ(CameraX(), CameraControl::townPosition.x);
  Do("drag Replay -600 0\nwait 1");
  EXPECT_FLOAT_EQ(CameraX(), CameraControl::townPosition.x);

  Do("tap Battle\nwait 2\n" + left);
  EXPECT_FLOAT_EQ(CameraX(), -0.05f);
  Do(right);
  for (const Vec2 screen : {Vec2{1440, 1080}, Vec2{2520, 1080}, Screen::kDesignSize}) {
    Screen::SetSize(screen);
    EXPECT_LT(Camera::Main->View().Max().x + 0.5f,
              EnemySpawnController::Instance->spawnPosition.x + EnemySpawnController::Instance->xAdd.x);
  }

  Do("tap Exit\ntap Yes\nwait for Battle\nwait 1\n" + left + left);
  EXPECT_FLOAT_EQ(CameraX(), CameraControl::townPosition.x);
}

TEST_F(MainScreen, ABattleBegunDuringAGlideIsStillSeen) {
  Do("tap Town\ntap Battle\nwait 3");
  EXPECT_FLOAT_EQ(CameraX(), CameraControl::battlePosition.x);
}

TEST_F(MainScreen, ALostWaveOffersASecondTry) {
  Do("tap Battle\nwait 1");
  BreakTheCastle();
  Do("wait for \"Wave 1: you beat 0 of * enemies\"");
  EXPECT_FALSE(CameraControl::Instance->canMove);
  Do("tap \"Try again\"\nwait 3\nexpect \"WAVE 1\"\nexpect no \"Try again\"");
  EXPECT_TRUE(GameState::IsPlaying());
  EXPECT_FLOAT_EQ(CameraX(), CameraControl::battlePosition.x);

  BreakTheCastle();
  Do("tap \"Raise your castle/Go\"\nexpect Battle");
  EXPECT_TRUE(CameraControl::Instance->canMove);
}

TEST_F(MainScreen, ALandBattleHasALandscapeOfItsOwnAndNoLostWavePanel) {
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Map);
  UIFailPanel::Instance->OpenPanel();
  EXPECT_FALSE(UIFailPanel::Instance->IsActivePanel());

  EnvironmentController& environment = *EnvironmentController::Instance;
  environment.SetEnvironment();
  EXPECT_FALSE(environment.envs[EnvironmentBackground::Default]->IsActive());
  environment.envs.erase(EnvironmentBackground::Land);
  environment.SetEnvironment();
  EXPECT_TRUE(environment.envs[EnvironmentBackground::Default]->IsActive());
}

}  // namespace
