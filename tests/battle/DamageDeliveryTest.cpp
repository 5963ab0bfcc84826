/*
 * Checks how damage reaches units, either straight through the area functions or carried by a
 * pooled bullet. Fire takes a bullet from the pool, places it and starts it with the shared shot
 * data; the frames that follow move it, let it hit and give it back. Tests change the shot or its
 * look before firing. A cleared isUse flag shows that the bullet is free again, which has to
 * happen even when it had nothing to hit.
 */
#include "battle/bullets/CloneDataParticleDamage.h"
#include "battle/damage/UnitUtility.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "support/Arena.h"

namespace {

class DamageDeliveryTest : public ArenaTest {
 protected:
  DamageDeliveryTest() {
    look.bulletSpeed = 10;
    look.bulletArcHeight = 2;
    StartBattle();
  }

  // The position is set before Init, since a bullet may land within that very call. A null target
  // is allowed and gives a shot without aim.
  CloneDataParticleDamage& Fire(Vec2 from, SummonUnitBase* target) {
    CloneDataParticleDamage& bullet = *PoolingObjectController::Instance->GetPoolParticleDamage();
    bullet.object().SetPosition(from);
    bullet.Init(shot, target ? target->StatsUnitController() : nullptr, Hit(100));
    return bullet;
  }

  // Above the road, units are aimed at their feet.
  SummonUnitBase& StandingTarget(float x) {
    SummonUnitBase& target = AddDummy({x, 0});
    RunFrames(5);
    return target;
  }

  DataBullet look;
  // The shot refers to look by pointer, so a speed changed there belongs to this shot too.
  DataTypeBullet shot{
      .timeToDestroy = 0.3f, .directionAndPosition = DirectionAndPosition::OnHero2, .isProjectile = true, .dataBullet = &look};
};

TEST_F(DamageDeliveryTest, AnAreaHitReachesOneMoreThanItsAmountAndWeakensAsItGoes) {
  std::vector<SummonUnitBase*> crowd;
  for (int i = 0; i < 25; ++i) crowd.push_back(&AddDummy({8, -2}));
  const SummonUnitBase& onTheEdge = AddDummy({10, -2});
  const SummonUnitBase& friendly = AddSummon(Dummy(), {8, -2}, 1, 1000);

  UnitUtility::TakeDamageAround(Hit(100), Vec2{8, -2}, 2, 20);
  // With an amount of 20, units 0 to 20 are hit, 21 in all. Each loses one less than the one
  // before: the first 100, the last 80.
  for (int i = 0; i < 25; ++i) EXPECT_EQ(crowd[i]->currentHealth, i <= 20 ? 900 + i : 1000) << i;
  EXPECT_EQ(onTheEdge.currentHealth, 1000);
  EXPECT_EQ(friendly.currentHealth, 1000);
}

TEST_F(DamageDeliveryTest, ASpreadingHitSparesItsCarrier) {
  const SummonUnitBase& neighbour = AddDummy({8, -2});
  const SummonUnitBase& carrier = AddDummy({8, -2});
  DamageData hit = Hit(10);
  // An amount of 0 still reaches one unit, and the carrier must not use up that place.
  UnitUtility::TakeDamageAroundSpread(hit, *carrier.StatsUnitController(), 2, 0);
  EXPECT_EQ(neighbour.currentHealth, 990);
  EXPECT_EQ(carrier.currentHealth, 1000);
}

TEST_F(DamageDeliveryTest, AShotFliesItsArcHitsAndIsFreeAgain) {
  SummonUnitBase& target = StandingTarget(10);
  const CloneDataParticleDamage& bullet = Fire({0, 0}, &target);
  // Ten units at speed 10 take one second. Half way the bullet is at x = 5 and at the top of its
  // arc, 2 high.
  RunFrames(29);
  EXPECT_NEAR(Distance(bullet.object().Position(), {5, 2}), 0, 0.01);
  EXPECT_EQ(target.currentHealth, 1000);
  RunFrames(31);
  EXPECT_EQ(target.currentHealth, 900);
  // The bullet stays in use for the 0.3 s of timeToDestroy after its hit.
  RunSeconds(0.4f);
  EXPECT_FALSE(bullet.isUse);
}

TEST_F(DamageDeliveryTest, AShotFromStraightAboveLands) {
  SummonUnitBase& target = StandingTarget(10);
  shot.directionAndPosition = DirectionAndPosition::OverHead;
  Fire({10, 0}, &target);
  // Start and target are the same point, so there is no way to fly and the hit comes without a
  // single frame.
  EXPECT_EQ(target.currentHealth, 900);
}

TEST_F(DamageDeliveryTest, AnAreaShotAtADeadTargetHitsThoseWhoStandWhereItDied) {
  SummonUnitBase& dead = StandingTarget(10);
  const SummonUnitBase& bystander = StandingTarget(10.5f);
  dead.UnitForceDie(false);
  shot.targetDamage = TargetDamage::AreaTarget;
  shot.bulletRadius = 1;
  // Fired after the death, the bullet still flies to where the unit fell; the bystander is 0.5
  // away, within the radius of 1.
  Fire({0, 0}, &dead);
  const CloneDataParticleDamage& aimless = Fire({10, 0}, nullptr);
  RunSeconds(1.2f);
  // Exactly one hit of 100: the shot without a target starts close by but must do no harm.
  EXPECT_EQ(bystander.currentHealth, 900);
  EXPECT_FALSE(aimless.isUse);
}

TEST_F(DamageDeliveryTest, ALingeringShotTicksForAFifthEachTime) {
  shot.isProjectile = false;
  shot.bulletType = BulletType::OverTimeOnTarget;
  shot.timeToDestroy = 3;
  // The first hit takes 100 and each tick 20. In 3 s a rate of 1 gives three ticks, so 160; a rate
  // of 4 comes too late for any, and 0 means no repeats.
  for (const auto& [rate, lost] : {std::pair(1.f, 160), {4, 100}, {0, 100}}) {
    shot.repeatRate = rate;
    SummonUnitBase& target = StandingTarget(10);
    const CloneDataParticleDamage& bullet = Fire({0, 0}, &target);
    RunSeconds(4);
    EXPECT_EQ(target.currentHealth, 1000 - lost) << "every " << rate << " s";
    EXPECT_FALSE(bullet.isUse);
  }
}

TEST_F(DamageDeliveryTest, NoBulletOutlastsTheBattle) {
  // At this speed the ten units would take 100 s, so only the end of the battle can free the
  // bullet.
  look.bulletSpeed = 0.1f;
  const CloneDataParticleDamage& bullet = Fire({0, 0}, &StandingTarget(10));
  EndBattle();
  EXPECT_FALSE(bullet.isUse);
}

}  // namespace
