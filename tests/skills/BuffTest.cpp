/*
 * Checks how long buffs last, whom they reach and how they add up, by running simulated time and
 * reading the stats back. A buff built by Make holds for twice its duration, so the waits sit just
 * before or just after that moment. Flat parts and percentages of different buffs are summed
 * apart, while the same buff given again only starts its time anew.
 */
#include "battle/stats/ModifyStats.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/SkillTest.h"
#include "skills/buffs/ModuleBuffData.h"

namespace {

class Buff : public SkillTest {
 protected:
  static ModuleBuffData Make(ContainerValueOperate change, float duration, BuffTargetGroup group = BuffTargetGroup::MyTeam) {
    DataTypeBuff buff{.ValueOperate = change, .buffTargetGroup = group, .unitTargetTeam = UnitTag::Player, .duration = duration};
    // The UID is computed from the filled-in buff, so this has to come after the fields are set.
    buff.UID = CreateUID::GetUIDBuff(buff, 1);
    return {buff};
  }
};

TEST_F(Buff, LastsTwiceItsDurationAndIsRefreshedRatherThanStacked) {
  const CloneDataHeroUnit& hero = AddHero("h001t1c1");
  const float damage = Stat(hero, ModifyStatsType::Damage);
  const ModuleBuffData cry = Make({0, 20, ModifyStatsType::Damage}, 2);
  cry.Execute(nullptr);
  RunSeconds(1);
  cry.Execute(nullptr);
  Make({5, 10, ModifyStatsType::Damage}, 1).Execute(nullptr);
  // Both flat parts are added first and the percentages summed: 20 and 10 make a factor of 1.3,
  // not 1.2 times 1.1.
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), (damage + 5) * 1.3f);
  // Now at 4.9 seconds. The cry, renewed at 1 second, runs until 5 and would have ended at 4
  // without the renewal; the weaker buff ended at 3.
  RunSeconds(3.9f);
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), damage * 1.2f);
  RunSeconds(0.2f);
  EXPECT_EQ(Stat(hero, ModifyStatsType::Damage), damage);
}

TEST_F(Buff, ReachesOnlyItsGroupAndDivision) {
  const CloneDataHeroUnit& archer = AddHero("h001t1c1");
  const CloneDataHeroUnit& wizard = AddHero("h002t1c1");
  const CloneDataTownArcherUnit& sprout = AddArcher();
  ModuleBuffData focus = Make({25, 0, ModifyStatsType::CriRate}, 5, BuffTargetGroup::Hero);
  // Naming the division twice must not count twice: 5 and 25 give 30, not 55. The wizard casts the
  // buff and still gets nothing from it.
  focus.dataBuff.divisionGroups = {Division::Archer, Division::Archer};
  focus.Execute(wizard.StatsUnitController());
  EXPECT_EQ(Stat(archer, ModifyStatsType::CriRate), 30);
  EXPECT_EQ(Stat(wizard, ModifyStatsType::CriRate), 5);
  EXPECT_EQ(Stat(sprout, ModifyStatsType::CriRate), 5);
}

TEST_F(Buff, ACastlesHealthFollowsItsBuff) {
  const int health = Castle().currentHealth;
  Make({0, 50, ModifyStatsType::HP}, 1, BuffTargetGroup::Castle).Execute(nullptr);
  // Multiplying before dividing keeps the integer result exact to one rounding: 101 gives 151.
  EXPECT_EQ(Castle().currentHealth, health * 3 / 2);
  RunSeconds(2.1f);
  EXPECT_EQ(Castle().currentHealth, health);
}

TEST_F(Buff, GivenToOneUnitItLastsTheBattleUnlessItHasADuration) {
  CloneDataHeroUnit& hero = AddHero("h001t1c1");
  const float damage = Stat(hero, ModifyStatsType::Damage);
  // A duration of 0 means no end, so after 20 seconds this 50 percent remains and the 20 percent
  // below is gone.
  UnitUtility::UnitAddBuff(hero, {0, 50, ModifyStatsType::Damage}, 0);
  UnitUtility::UnitAddBuff(hero, {0, 20, ModifyStatsType::Damage}, 1);
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), damage * 1.7f);
  RunSeconds(20);
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), damage * 1.5f);
}

TEST_F(Buff, AnElementEndsLikeAnyOther) {
  const CloneDataHeroUnit& hero = AddHero("h001t1c1");
  Make({3, 10, ModifyStatsType::ModToFire}, 1, BuffTargetGroup::Self).Execute(hero.StatsUnitController());
  // The effect takes its numbers in the other order: the percentage 10 first, then the flat 3.
  EXPECT_THAT(hero.ModifyStats()->modElements, testing::ElementsAre(DataTypeProc{ProcAttack::Burn, 10, 3}));
  RunSeconds(2.1f);
  EXPECT_THAT(hero.ModifyStats()->modElements, testing::IsEmpty());
}

TEST_F(Buff, ABoostOfTheWholeBattleCountsOnceAndEnds) {
  const ModuleBuffData luck = Make({0, 30, ModifyStatsType::BonusGold}, 1);
  luck.Execute(nullptr);
  luck.Execute(nullptr);
  EXPECT_EQ(CurrencyStorages::Instance->goldBoost, 30);
  RunSeconds(2.1f);
  EXPECT_EQ(CurrencyStorages::Instance->goldBoost, 0);
}

TEST_F(Buff, NoneOutlastsTheBattle) {
  const CloneDataHeroUnit& hero = AddHero("h001t1c1");
  const float damage = Stat(hero, ModifyStatsType::Damage);
  Make({0, 20, ModifyStatsType::Damage}, 9999).Execute(nullptr);
  Make({3, 10, ModifyStatsType::ModToFire}, 9999, BuffTargetGroup::Self).Execute(hero.StatsUnitController());
  Make({0, 30, ModifyStatsType::BonusGold}, 2).Execute(nullptr);
  Make({0, 50, ModifyStatsType::ManaRegen}, 2).Execute(nullptr);
  EXPECT_EQ(ManaPlayer::Instance->manaBoost, 150);
  EndBattle();
  StartBattle();
  // Five seconds pass the 4 at which the short boosts would have ended, so an expiry left over
  // from the first battle would show in the totals.
  RunSeconds(5);
  EXPECT_EQ(Stat(hero, ModifyStatsType::Damage), damage);
  EXPECT_THAT(hero.ModifyStats()->modElements, testing::IsEmpty());
  EXPECT_EQ(CurrencyStorages::Instance->goldBoost, 0);
  EXPECT_EQ(ManaPlayer::Instance->manaBoost, 100);
}

}  // namespace
