/*
 * Exercises the player's castle with its health, barrier, mana and the points where attackers
 * stop. Blows come in two ways: Strike goes through the general damage path, where the walls take
 * their share, while DamagedCastle takes an amount straight from the castle. Most tests start a
 * battle first, because blows and mana recovery have no effect outside one, and ending it restores
 * the castle.
 */
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/castle/StatsCastleController.h"
#include "battle/castle/UICastleBarrier.h"
#include "battle/damage/UnitUtility.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "support/Arena.h"

namespace {

class CastleTest : public ArenaTest {
 protected:
  void Strike(int damage) {
    DamageData hit = Hit(damage, UnitTag::Enemy);
    UnitUtility::DirectTakeDamaged(castle.statsCastleController, hit);
  }

  CastleUnit& castle = Castle();
  ManaPlayer& mana = *ManaPlayer::Instance;
};

TEST_F(CastleTest, BlowsCountOnlyInBattleAndFeedTheMana) {
  EXPECT_EQ(castle.currentHealth, 900);
  Strike(100);
  EXPECT_EQ(castle.currentHealth, 900);

  StartBattle();
  mana.currentMana = 0;
  // No frame runs between emptying the mana and reading it, so the gain comes from the blow and
  // not from recovery.
  Strike(9);
  // 9 * 0.7 is 6.3, and the castle loses 7.
  EXPECT_EQ(castle.currentHealth, 893) << "the walls stop three tenths";
  EXPECT_EQ(mana.currentMana, 2);
  castle.DamagedCastle(893);
  EXPECT_EQ(mana.currentMana, 2) << "the last blow gives none";
}

TEST_F(CastleTest, TheBarrierTakesBlowsFirstAndLetsOnlyTheRestThrough) {
  StartBattle();
  mana.currentMana = 0;
  castle.SetBarrierCastle(100, 0, true);
  castle.DamagedCastle(100);
  // A blow of exactly the barrier's strength uses it up but leaves it standing; the next one
  // breaks it and goes through whole.
  EXPECT_TRUE(castle.CastleBarrier->isActiveBarrier);
  EXPECT_EQ(castle.currentHealth, 900);

  castle.DamagedCastle(30);
  EXPECT_FALSE(castle.CastleBarrier->isActiveBarrier);
  EXPECT_EQ(castle.currentHealth, 870);
  // The castle lost 30 here, yet no mana came of it.
  EXPECT_EQ(mana.currentMana, 0);
}

TEST_F(CastleTest, RepairsAndALargerMaximumKeepWithinBounds) {
  StartBattle();
  castle.DamagedCastle(450);
  castle.statsCastleController->unitBuffReceiver()->AddSkillCastBuff({.ValueOperate = {150, 0, ModifyStatsType::HP}, .duration = 99});
  // The maximum grows from 900 to 1050 and the health keeps its share: 450 of 900 becomes 525 of
  // 1050.
  EXPECT_EQ(castle.currentHealth, 525);
  castle.UnitForcePercentDamaged(-1, false);
  // A negative percentage heals by a share of the maximum: 1 % of 1050 is 10.5, which adds 11.
  EXPECT_EQ(castle.currentHealth, 536);
  castle.UnitForceDamaged(-5000, false);
  EXPECT_EQ(castle.currentHealth, 1050);
}

TEST_F(CastleTest, AFallenCastleCannotBeSavedButStandsAgainAfterTheBattle) {
  StartBattle();
  Strike(5000);
  // Neither healing nor a change of the barrier may lift a castle from zero.
  castle.UnitForcePercentDamaged(-50, false);
  castle.SetBarrierCastle(0, 0, false);
  EXPECT_EQ(castle.currentHealth, 0);

  RunSeconds(0.4f);
  // The loss is declared only about half a second after the fall: not yet at 0.4 s, but by 0.6 s.
  EXPECT_FALSE(CastleCollecterController::Instance->IsPlayerCastleLost());
  RunSeconds(0.2f);
  EXPECT_TRUE(CastleCollecterController::Instance->IsPlayerCastleLost());

  EndBattle();
  EXPECT_FALSE(CastleCollecterController::Instance->IsPlayerCastleLost());
  EXPECT_EQ(castle.currentHealth, 900);
}

TEST_F(CastleTest, AttackersMeetTheWallAtTheirOwnHeight) {
  StatsCastleController& stats = *castle.statsCastleController;
  // The last two points are the ends of the wall, the first is the fallback. Height -2 lies midway
  // between -3 and -1, so x is midway between 0 and -2; height 0 is beyond the wall and gives the
  // fallback.
  stats.groundHit = {{{9, 9}, {0, -3}, {-2, -1}}};
  EXPECT_EQ(stats.GetTransformPos(-2, UnitStand::Ground), (Vec2{-1, -2}));
  EXPECT_EQ(stats.GetTransformPos(0, UnitStand::Ground), (Vec2{9, 9}));
  // Neither wall allows a plain interpolation of x by height, and the level one has no height
  // difference to divide by. Both give the x of the first end and the attacker's own height.
  for (const Vec2 otherEnd : {Vec2{4, -1}, Vec2{7, -3}}) {
    stats.groundHit = {{{}, {4, -3}, otherEnd}};
    EXPECT_EQ(stats.GetTransformPos(-2, UnitStand::Ground), (Vec2{4, -2})) << "an upright or a level wall";
  }
}

TEST_F(CastleTest, ManaTricklesBackInBattleAndIsFullForTheNext) {
  mana.manaRegen = 3;
  mana.currentMana = 0;
  RunSeconds(1);
  EXPECT_EQ(mana.currentMana, 0);

  StartBattle();
  RunSeconds(10);
  // A rate of 3 brings 6 a second, hence 60 after ten seconds.
  EXPECT_NEAR(mana.currentMana, 60, 0.5);

  const float plainMaximum = mana.currentMaxMana;
  mana.currentMana = 100;
  mana.buffIncreaseMaxManaMult = 50;
  mana.OnSkillBuffChange();
  // Raising the maximum by 50 percent takes the mana in hand along, from 100 to 150.
  EXPECT_FLOAT_EQ(mana.currentMana, 150);

  EndBattle();
  EXPECT_EQ(mana.currentMana, plainMaximum);
}

}  // namespace
