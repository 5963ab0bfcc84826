#include "app/debug/Tester.h"
#include "app/panels/UIPanelController.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "skills/casting/AutoActiveSkillController.h"
#include "support/Footprint.h"
#include "support/GameTest.h"

namespace {

class LongSessionTest : public GameTest {
 protected:
  // One that is won, one that is lost, one that is given up with arrows in the air, and so on.
  void PlayBattles(int count) {
    T_WaveControl& waves = *T_WaveControl::instance;
    for (int battle = 0; battle < count; ++battle) {
      waves.SkipWaveSimulate(battle % 3 == 0 ? 1 : 15);
      waves.StartBattle();
      if (battle % 3 == 2) {
        RunSeconds(12);
        waves.ExitBattle();
      }
      ASSERT_TRUE(RunUntil([] { return !GameState::IsPlaying(); }, 300));
      wins += GameState::Is(StateGame::VictoryPhase);
      ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
      UIPanelController::Instance->CloseAllPanel(false);
    }
    RunSeconds(30);
  }

  // A pooled body wakes up, and subscribes, at its first use: this uses as many at once as any later battle can.
  static void FillTheRoad() {
    Tester& tester = *Tester::Instance;
    tester.isCastleImmune = tester.isEnemyImmune = true;
    T_WaveControl::instance->SkipWaveSimulate(15);
    T_WaveControl::instance->StartBattle();
    RunSeconds(90);
    T_WaveControl::instance->ExitBattle();
    tester.isCastleImmune = tester.isEnemyImmune = false;
  }

  int wins = 0;
};

TEST_F(LongSessionTest, AHundredBattlesLeaveNothingBehind) {
  HeadlessPlayer::WaitUntilReady();
  AutoActiveSkillController::Instance->playerAutoSkills.isAutoSkillNormal = true;
  FillTheRoad();
  // Past the battle after which the rating prompt waits for its turn, and until most lists are as long as they get.
  PlayBattles(126);
  const Footprint warm = Footprint::Take();
  PlayBattles(90);
  EXPECT_EQ(Footprint::Take().GrowthSince(warm, 64 * 1024), "");
  EXPECT_EQ(wins, 72);
}

}  // namespace
