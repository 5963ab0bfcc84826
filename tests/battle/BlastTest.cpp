#include "battle/phases/BattleControllerBase.h"
#include "support/Arena.h"

namespace {

using BlastTest = ArenaTest;

TEST_F(BlastTest, AnOrbThatBurstsHighOnAGiantHurtsHim) {
  const auto& score = Root().AddChild<BattleControllerBase>("score");
  AddHero("h002t1c1");
  DataSummonedUnit& giant = Dummy();
  giant.dataSkeletonAnimation = Variant("e201").dataSkeletonAnimation;
  AddEnemy(giant, {6, -2}, 1e6f);
  StartBattle();
  RunSeconds(30);
  // One orb a second; the last may still be in the air.
  EXPECT_GE(score.attackerPTE.size(), 27u);
}

}  // namespace
