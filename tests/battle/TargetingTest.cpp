#include "battle/castle/CloneDataCastle.h"
#include "battle/field/Battlefield.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/WeightFocusTarget.h"
#include "support/Arena.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum UnitGenre;

class TargetingTest : public ArenaTest {
 protected:
  StatsUnitController* Stand(Vec2 place, UnitGenre genre = Normal, UnitStand stand = UnitStand::Ground) {
    DataSummonedUnit& kind = Dummy();
    kind.unitGenre = genre;
    kind.unitStand = stand;
    SummonUnitBase& unit = AddEnemy(kind, place);
    unit.object().SetPosition(place);
    return unit.StatsUnitController();
  }

  StatsUnitController* RaiseEnemyCastle() {
    CloneDataCastle& castle = AddCastle(Root(), UnitTag::Enemy);
    castle.Init(50);
    return castle.StatsUnitController();
  }

  CollectDataAllUnit& registry = *CollectDataAllUnit::Instance;
};

TEST_F(TargetingTest, FlyersAreLookedAtForAnySkyListButMatchedByTheGroundList) {
  StatsUnitController* flyer = Stand({5, 2}, Elite, UnitStand::Sky);
  const auto candidates = [&](TargetSkill skill) { return registry.GetTargetUnits(UnitTag::Player, skill, 10, Vec2{}); };
  EXPECT_THAT(candidates({{Normal}, {Elite}}), IsEmpty());
  EXPECT_THAT(candidates({{Elite}, {}}), IsEmpty());
  EXPECT_THAT(candidates({{Elite}, {Normal}}), ElementsAre(flyer));
}

TEST_F(TargetingTest, ACastleAndItsGuardsAreNeverOutOfRange) {
  StatsUnitController* castle = RaiseEnemyCastle();
  StatsUnitController* guard = Stand(castle->Position() - Vec2{2, 0});
  Stand(castle->Position() - Vec2{4, 0});
  EXPECT_THAT(registry.GetTargetUnits(UnitTag::Player, {{UnitGenre::Castle, Normal}}, 5, Vec2{}), ElementsAre(guard, castle));
}

TEST_F(TargetingTest, NearnessRankAndTheSkillsOrderMakeTheWeight) {
  const UnitList units{Stand({1, 0}), Stand({5, 0}), Stand({25, 0}, Boss)};
  const auto weights = WeightFocusTarget::CreateWeight(units, {{Boss, Normal}, {Normal}}, Vec2{});
  ASSERT_EQ(weights.size(), 3u);
  EXPECT_EQ(weights[0].weight, 130 + 9500 + 990 + 1000);
  EXPECT_EQ(weights[1].weight, 130 + 7500 + 990 + 1000);
  EXPECT_EQ(weights[2].weight, 430 - 2500 + 1100);
  EXPECT_EQ(WeightFocusTarget::SelectByWeightAndValue(units, {}, Vec2{-100, 0}), units[0]) << "when nobody has any weight";
}

TEST_F(TargetingTest, ATowerLeavesTheCastleForAUnit) {
  StatsUnitController* castle = RaiseEnemyCastle();
  const IAbleTarget& tower = *AddTower("w001t1c1").AbleTarget();
  StartBattle();
  ASSERT_TRUE(RunUntil([&] { return tower.UnitTarget() == castle; }, 1));
  StatsUnitController* unit = Stand({3, -2});
  EXPECT_TRUE(RunUntil([&] { return tower.UnitTarget() == unit; }, 1));
}

TEST_F(TargetingTest, BuffGroupsAndDivisionsPickTheRightUnits) {
  StatsUnitController* archer = AddHero("h001t1c1").StatsUnitController();
  StatsUnitController* fireWizard = AddHero("h002t1c1").StatsUnitController();
  StatsUnitController* tower = AddTower("w001t1c1").StatsUnitController();
  StatsUnitController* castle = registry.GetMyCastle(UnitTag::Player);
  StatsUnitController* enemy = Stand({5, -2});
  const std::pair<BuffTargetGroup, UnitList> groups[] = {
      {BuffTargetGroup::Self, {}},
      {BuffTargetGroup::World, {archer, fireWizard, tower, castle, enemy}},
      {BuffTargetGroup::Hero, {archer, fireWizard}},
      {BuffTargetGroup::Castle, {castle}},
      {BuffTargetGroup::FireElement, {fireWizard}},
  };
  for (const auto& [group, members] : groups) EXPECT_EQ(registry.DefineGroupTarget(group, UnitTag::Player), members) << EnumName(group);
  EXPECT_THAT(registry.GetMyTeam(UnitTag::None), IsEmpty());
  EXPECT_THAT(registry.DefineDivisionTarget({archer, fireWizard}, std::array{Division::Wizard}), ElementsAre(fireWizard));
  EXPECT_THAT(registry.DefineDivisionTarget({archer, fireWizard}, {}), ElementsAre(archer, fireWizard));
}

}  // namespace
