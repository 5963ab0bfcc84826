/*
 * Puts units on a running battlefield and follows them through walking, fighting, dying and coming
 * back from the pool. The fixture starts the battle, the tests add enemies or a leader with chosen
 * health and reward, and time is then run until something can be measured. Units are pooled
 * objects that live many lives, so much of the checking is about what must not carry over:
 * rewards, pending resets, slowing effects and positions. Coins are compared with the amount held
 * at the beginning.
 */
#include "battle/damage/UnitUtility.h"
#include "battle/field/AreaUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/pools/PoolingObjectController.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/units/DataPlayerLeader.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/Arena.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class FieldUnitTest : public ArenaTest {
 protected:
  FieldUnitTest() { StartBattle(); }

  // Goes through the full damage path as a hit by the player, so a kill made here earns its
  // reward.
  static void Strike(IUnit& unit, int damage, std::vector<DataTypeProc> effects = {}) {
    DamageData hit = Hit(damage, UnitTag::Player, std::move(effects));
    UnitUtility::DirectTakeDamaged(unit.StatsUnitController(), hit);
  }
  static UnitList OnTheField(UnitTag side) { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(side); }

  const CurrencyStorages& wallet = *CurrencyStorages::Instance;
  // Read while the fixture is being built, before the battle starts.
  const int64_t coinsBefore = wallet.Coin();
};

TEST_F(FieldUnitTest, AKillPaysOnceAndAForcedDeathNothing) {
  // Health 100, then 7 coins and 3.9 experience as the reward; the experience is cut to 3 in the
  // wallet.
  SummonUnitBase& killed = AddEnemy(Dummy(), {8, -2}, 100, 7, 3.9f);
  Strike(killed, 500);
  // The unit is already dead; neither this blow nor the forced death after it may pay again.
  Strike(killed, 500);
  killed.UnitForceDie(true);
  AddEnemy(Dummy(), {8, -2}, 100, 1000, 1000).UnitForceDie(false);
  // Still alive when the battle ends, which must not count as a kill.
  AddEnemy(Dummy(), {8, -2}, 100, 1000, 1000);
  EndBattle();

  EXPECT_EQ(killed.currentHealth, 0);
  EXPECT_EQ(wallet.Coin() - coinsBefore, 7);
  EXPECT_EQ(wallet.EXP(), 3);
}

TEST_F(FieldUnitTest, AHitComesBackWithWhatWasReallyLost) {
  DataSummonedUnit& armoured = Dummy();
  armoured.unitDefend = 50;
  SummonUnitBase& unit = AddEnemy(armoured, {8, -2}, 121);
  DamageData hit = Hit(40);
  unit.TakeDamaged(hit, true);
  // The hit is passed by reference and comes back with the damage after armour: half of 40. That
  // leaves 101 of 121, an odd number that shows the rounding in the next step.
  EXPECT_EQ(hit.damage_value, 20);

  unit.UnitForcePercentDamaged(50, true);
  EXPECT_EQ(unit.currentHealth, 51) << "half of 101 is 50, whatever the armour";
  // Negative damage heals, but not beyond the maximum.
  unit.UnitForceDamaged(-500, false);
  EXPECT_EQ(unit.currentHealth, 121);
}

TEST_F(FieldUnitTest, AWalkerStopsJustInsideItsRangeAndAttacksTheCastle) {
  for (const char* id : {"e001", "e002", "e004"}) {
    SCOPED_TRACE(id);
    SummonUnitBase& enemy = AddEnemy(Variant(id), {12, -2.5f}, 10);
    const int health = Castle().currentHealth;
    ASSERT_TRUE(RunUntil([&] { return Castle().currentHealth < health; }, 20));
    const ModuleUnitMove& legs = *enemy.ModuleUnitMove();
    EXPECT_TRUE(legs.StopMove);
    // The walker stops between about 0.05 and 0.10 inside its range. Stopping right at the limit
    // would leave it no margin for reaching the castle.
    EXPECT_NEAR(legs.distance, legs.attackRange - 0.075f, 0.026f);
    // Removed before the next kind arrives, so that the castle's next loss comes from the new
    // walker.
    enemy.UnitForceDie(false);
    RunSeconds(2);
  }
}

TEST_F(FieldUnitTest, EveryEnemyFindsItsWayToTheCastleFromEitherEdgeOfTheRoad) {
  const std::vector<const DataSummonedUnit*> kinds = [] {
    std::vector<const DataSummonedUnit*> all;
    for (const UnitGenre genre : {UnitGenre::Normal, UnitGenre::Elite, UnitGenre::Boss})
      std::ranges::copy(ReadDataAllSummonedStore::Instance().ListUnlock(genre, std::numeric_limits<int>::max()), std::back_inserter(all));
    return all;
  }();
  ASSERT_FALSE(kinds.empty());
  for (const DataSummonedUnit* kind : kinds) {
    for (const float y : {-3.1f, -1.3f}) {
      // Full health again, so that any share below 1 is the work of this enemy.
      Castle().Init();
      const SummonUnitBase& enemy = AddEnemy(*kind, {8, y});
      EXPECT_TRUE(RunUntil([] { return Castle().CurrentPercentHP() < 1; }, 40)) << kind->unitID << " at " << y;
      // Returned to the pool at once, without waiting for a death, so it cannot strike during the
      // next round.
      enemy.cloneDataSummonedUnit->InitForPool();
    }
  }
}

TEST_F(FieldUnitTest, ABlinkerJumpsThreeRangesAtATime) {
  DataSummonedUnit& blinker = Variant();
  blinker.isSpecialMove = true;
  blinker.SpecialMove = SpecialMove::Blink;
  // With no walking speed, every change of position has to come from a blink.
  blinker.unitMoveSpeed = 0;
  ModuleUnitMove& legs = *AddEnemy(blinker, {10, -2}).ModuleUnitMove();
  legs.attackRange = 2;

  legs.Move({0, -2});
  legs.Move({0, -2});
  // Three ranges of 2 make a jump of 6, from 10 to 4. The second call follows at once and must do
  // nothing.
  EXPECT_NEAR(legs.MyPosition().x, 4, 0.01) << "the second has to wait";
  // Holds the unit still while the wait passes, so that it does not blink on its own before the
  // call that is measured.
  legs.SetIsMoveAble(false);
  RunSeconds(0.8f);
  legs.SetIsMoveAble(true);
  legs.Move({0, -2});
  // A full jump from 4 would pass the goal at 0; it ends at the range of 2 instead.
  EXPECT_NEAR(legs.MyPosition().x, 2, 0.01) << "no nearer than its range";
}

TEST_F(FieldUnitTest, AHitThatSlowsDoesSoForASecondAndAHalf) {
  const SummonUnitBase& enemy = AddEnemy(Variant("e001"), {15, -2});
  const auto walk = [&] {
    const float from = enemy.object().Position().x;
    RunSeconds(0.5f);
    return from - enemy.object().Position().x;
  };
  ASSERT_GT(walk(), 0);
  // The first stretch only shows that the enemy walks; this second one is the measure for the
  // rest.
  const float usual = walk();
  enemy.ModuleUnitMove()->SetIsTakeDamage(true);
  // Each stretch lasts half a second, so three at 0.6 make up the second and a half, and the
  // fourth is back at full speed.
  for (const float share : {0.6f, 0.6f, 0.6f, 1.f}) EXPECT_NEAR(walk() / usual, share, 0.03);
}

TEST_F(FieldUnitTest, FlyersStartInTheirBandAndFallWhenTheyDie) {
  const DataSummonedUnit& bat = Variant("e004");
  // Two starting heights on the road and one far above it; all must end up within the band for
  // flyers.
  for (const float y : {-3.f, -1.5f, 5.f}) {
    SummonUnitBase& flyer = AddEnemy(bat, {15, y});
    EXPECT_THAT(flyer.object().Position().y,
                testing::AllOf(testing::Ge(AreaUnit::Instance->MinAir_Y), testing::Le(AreaUnit::Instance->MaxAir_Y)));
    flyer.UnitForceDie(false);
    RunSeconds(0.9f);
    // Whatever the height in the air, the body comes to rest at -2.
    EXPECT_FLOAT_EQ(flyer.object().Position().y, -2);
  }
}

TEST_F(FieldUnitTest, NothingOfOneLifeReachesIntoTheNext) {
  SummonUnitBase& dying = AddEnemy(Variant("e004"), {9, 1}, 100, 50);
  SummonUnitBase& troubled = AddEnemy(Variant(), {9, -2}, 100, 50);
  // The effects last 30 s, far longer than the first battle, so they would still be active in the
  // next one if they were not removed.
  Strike(troubled, 1, {{ProcAttack::Slow, -50, 30}, {ProcAttack::Lifting, 2, 30}, {ProcAttack::Poison, 50, 30}});
  dying.UnitForceDie(false);
  RunSeconds(0.2f);  // Its reset is pending when the pool is cleared.
  EndBattle();

  StartBattle();
  DataSummonedUnit& kind = Dummy();
  const std::array reborn{&AddSummon(kind, {9, -2}, 5, 300, UnitTag::Enemy), &AddSummon(kind, {9, -2}, 5, 300, UnitTag::Enemy)};
  // The check means something only if the pool hands out the same two objects again.
  ASSERT_THAT(reborn, ElementsAre(&dying, &troubled));
  // Longer than the old effects and the pending reset, so anything left over would have acted by
  // now.
  RunSeconds(40);
  for (SummonUnitBase* unit : reborn) {
    EXPECT_EQ(unit->currentHealth, 300);
    EXPECT_EQ(unit->object().Position(), (Vec2{9, -2}));
    EXPECT_FLOAT_EQ(unit->StatsUnitController()->GetStatOnBattle(ModifyStatsType::MoveSpeed), kind.unitMoveSpeed);
    // Killed in the new life, the units must not pay the 50 coins of the old one.
    Strike(*unit, 1000);
  }
  EXPECT_EQ(wallet.Coin(), coinsBefore);
}

TEST_F(FieldUnitTest, ThePoolWaitsForTheBodyAndGrowsOnlyIfItMay) {
  PoolingObjectController& pools = *PoolingObjectController::Instance;
  const DataSummonedUnit& kind = Dummy();
  pools.summonedUnits.expandPerRound = 0;
  SummonUnitBase& first = AddEnemy(kind, {9, -2});
  // Together with the first, these take every unit in the pool, which is not allowed to grow yet.
  for (size_t left = pools.summonedUnits.items.size(); left > 1; --left) AddEnemy(kind, {9, -2});

  first.UnitForceDie(false);
  RunSeconds(1.5f);
  // The dead unit is still lying there after 1.5 s, so the pool has nothing to give and returns
  // null.
  EXPECT_EQ(pools.GetPoolSummonedUnit(), nullptr);
  RunSeconds(1);
  // A second later the body is free, and the same object is used again.
  EXPECT_EQ(&AddEnemy(kind, {9, -2}), &first);

  pools.summonedUnits.expandPerRound = 3;
  EXPECT_NE(pools.GetPoolSummonedUnit(), nullptr);
}

TEST_F(FieldUnitTest, ACharmedEnemyFightsItsFriendsAndComesBack) {
  SummonUnitBase& turncoat = AddEnemy(Variant(), {8, -2});
  SummonUnitBase& other = AddDummy({10, -2});
  CollectDataAllUnit::Instance->SwapUnitTeam(*turncoat.StatsUnitController());
  // A swapped unit must stand in the player's list, and only once.
  EXPECT_THAT(OnTheField(UnitTag::Player), ElementsAre(turncoat.StatsUnitController()));
  EXPECT_TRUE(RunUntil([&] { return other.currentHealth < 1000; }));

  // The second swap undoes the first, after which the unit turns on the castle again.
  CollectDataAllUnit::Instance->SwapUnitTeam(*turncoat.StatsUnitController());
  EXPECT_THAT(OnTheField(UnitTag::Player), IsEmpty());
  EXPECT_TRUE(RunUntil([&] { return Castle().currentHealth < 900; }, 20));
}

TEST_F(FieldUnitTest, AUnitThatWasOnlyMarkedDeadIsSweptAway) {
  SummonUnitBase& stuck = AddEnemy(Dummy(), {8, -2}, 100, 50);
  // Only the flag is set, so none of the usual steps of dying have run; the regular sweep has to
  // finish them within about a second.
  stuck.StatsUnitController()->isDie = true;
  RunSeconds(1.1f);
  EXPECT_EQ(stuck.unitState, UnitState::Die);
  EXPECT_THAT(OnTheField(UnitTag::Enemy), IsEmpty());
  // A unit that was swept away was not killed by anyone and pays nothing.
  EXPECT_EQ(wallet.Coin(), coinsBefore);
}

TEST_F(FieldUnitTest, ALeaderIsBackAtItsPostForTheNextBattleHoweverTheLastOneEnded) {
  const Vec2 post{1, -2};
  CloneDataLeaderUnit& leader = AddLeader("l001t1c1", post);
  ITakeDamaged& health = *leader.takeDamaged();
  // Three ways to end a battle: dead with the body already gone, dead just now, and alive but
  // slowed for far longer than the battle lasts.
  const std::function<void()> endings[] = {
      [&] {
        health.UnitForceDie(true);
        RunSeconds(4);
        EXPECT_FALSE(leader.object().IsActive());
      },
      [&] { health.UnitForceDie(true); },
      [&] { Strike(*leader.UnitComponent(), 1, {{ProcAttack::Slow, -50, 30}}); },
  };
  for (const auto& ending : endings) {
    ending();
    EndBattle();
    StartBattle();
    EXPECT_EQ(leader.object().Position(), post);
    // Gives the leader a reason to leave its post, so that its walk can be measured.
    AddDummy({9, -2});
    RunSeconds(4);
    EXPECT_EQ(health.CurrentPercentHP(), 1);
    // Four seconds at the plain speed of its data: a slow left from the last battle, or a late
    // return to the post, would shorten the way.
    EXPECT_NEAR(Distance(leader.object().Position(), post), 4 * leader.dataPlayerLeader->unitMoveSpeed, 0.05);
    // Exactly one entry, so starting again neither loses the leader nor lists it twice.
    EXPECT_THAT(OnTheField(UnitTag::Player), ElementsAre(leader.StatsUnitController()));
  }
}

}  // namespace
