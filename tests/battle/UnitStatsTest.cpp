#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "player/units/PlayerContainer.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "support/Arena.h"

namespace {

using UnitStatsTest = ArenaTest;
using enum ModifyStatsType;

DataTypeBuff Buff(std::string id, ContainerValueOperate change, float duration = 10) {
  return {.ValueOperate = change, .duration = duration, .UID = std::move(id)};
}

TEST_F(UnitStatsTest, BuffsEffectsAndTheUnitsElementAddUpBeforeTheyMultiply) {
  CloneDataHeroUnit& hero = AddHero("h002t1c1");
  hero.RatioStats = {.ratioDamage = 1, .ratioHP = 1, .powerOnUnit = 100};
  hero.UpgradeStatUnit()->SetPower(1000, UnitType::Hero);
  const StatsUnitController& stats = *hero.StatsUnitController();
  ASSERT_EQ(stats.dataUnit.element, Elements::Fire);
  EXPECT_FLOAT_EQ(stats.GetStatOnBattle(Damage), 100);

  hero.UnitBuffReceiver()->AddSkillCastBuff(Buff("flat", {10, 0, Damage}));
  hero.UnitBuffReceiver()->AddSkillCastBuff(Buff("fire", {0, 20, Fire}));
  hero.UnitBuffReceiver()->AddSkillCastBuff(Buff("water", {0, 500, Water}));
  EXPECT_FLOAT_EQ(stats.GetStatOnBattle(Damage), 132);

  hero.ModifyStats()->AddStat(ModifyBy::Proc, {0, -150, Damage});
  EXPECT_EQ(stats.GetStatOnBattle(Damage), 0) << "never below nothing";
  hero.ModifyStats()->RemoveStat(ModifyBy::Proc, {0, -150, Damage});
  EXPECT_FLOAT_EQ(stats.GetStatOnBattle(Damage), 132);

  hero.UnitBuffReceiver()->AddSkillCastBuff(Buff("armour", {1000, 30, Defense}));
  EXPECT_FLOAT_EQ(stats.GetStatOnBattle(Defense), 1.3f) << "defence has no flat part";
  EXPECT_FLOAT_EQ(stats.GetStatOnBattle(AttackRang, {11, 0}), 11);
}

TEST_F(UnitStatsTest, PowerThatWasSetHoldsUntilTheNextLevel) {
  UpgradeStatUnit& level = *AddHero("h001t1c1").UpgradeStatUnit();
  level.SetPower(777, UnitType::Hero);
  EXPECT_EQ(level.GetPowerUnit(UnitType::Tower), 777);

  level.SetLevel(5);
  const float power = FormulaUnitStats::PowerUnitOnLevel(5, UnitType::Hero);
  for (const auto& [scale, expected] : {std::pair(0.5f, power / 2), {0, power}}) {
    level.scalePower = scale;
    EXPECT_FLOAT_EQ(level.GetPowerUnit(UnitType::Hero), expected);
  }
}

TEST_F(UnitStatsTest, TheOwnedLevelWinsOverTheGivenOne) {
  PlayerUnitContainer owned;
  owned.ID = "h001t1c1";
  owned.sharedLevel = 9;
  Root().Add<PlayerContainer>().heroContainers = {owned};

  CloneDataHeroUnit& hero = AddHero("h001t1c1", {}, 3);
  EXPECT_EQ(hero.StatsUnitController()->levelUnit, 9);
  EXPECT_EQ(AddHero("h002t1c1", {}, 3).StatsUnitController()->levelUnit, 3);
  hero.InitUpgradeLevelUnit(20, true);
  EXPECT_EQ(hero.StatsUnitController()->levelUnit, 20);
}

TEST_F(UnitStatsTest, AHeroInABorrowedFormIsItselfAgainAfterTheBattle) {
  CloneDataHeroUnit& hero = AddHero("h001t1c1");
  StartBattle();
  hero.dataPlayerHero = ReadDataAllHeroStore::Instance().Find("h002t1c1");
  hero.Init(1);
  EXPECT_EQ(hero.StatsUnitController()->dataUnit.unitID, "h002t1c1");
  EXPECT_THAT(CollectDataAllUnit::Instance->GetMyHero(UnitTag::Player), testing::SizeIs(1));
  EndBattle();
  EXPECT_EQ(hero.StatsUnitController()->dataUnit.unitID, "h001t1c1");
}

TEST(ModifierStoreTest, AHeldBuffGivesWayOnlyToABetterOne) {
  ModuleBuffReceiver store;
  std::vector<DataTypeBuff> held;
  const auto total = [&] { return Stats2Chanel(*store.GetDataTypeModifyUnit().GetContainerType(Damage)); };
  store.AddBuff(Buff("cry", {10, 0, Damage}, 5), held);
  store.AddBuff(Buff("cry", {0, 20, Damage}, 5), held);
  EXPECT_EQ(total(), Stats2Chanel(10, 0));
  store.AddBuff(Buff("cry", {0, 20, Damage}, 6), held);
  EXPECT_EQ(total(), Stats2Chanel(0, 20));
  EXPECT_EQ(held.size(), 1u);
}

TEST_F(UnitStatsTest, ElementBuffsGiveOneEffectOfEachKind) {
  ModifyStats& mods = *AddHero("h001t1c1").ModifyStats();
  mods.ModifyElementOnNormalAttack(Buff("a", {3, 10, ModToFire}), true);
  mods.ModifyElementOnNormalAttack(Buff("b", {2, 30, ModToPoison}), true);
  mods.ModifyElementOnNormalAttack(Buff("c", {2, 15, ModToFire}), true);
  EXPECT_THAT(mods.modElements, testing::ElementsAre(DataTypeProc{ProcAttack::Burn, 15, 3}, DataTypeProc{ProcAttack::Poison, 30, 2}));
  mods.ModifyElementOnNormalAttack(Buff("a", {3, 10, ModToFire}), false);
  EXPECT_THAT(mods.modElements, testing::ElementsAre(DataTypeProc{ProcAttack::Poison, 30, 2}));
}

}  // namespace
