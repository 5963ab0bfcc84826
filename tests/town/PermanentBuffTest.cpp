#include "app/scenes/BattleModeSingleton.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/stats/ModifyStats.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/Arena.h"
#include "town/buffs/ModulePermanentBuff.h"
#include "town/buffs/PermanentBuffKinds.h"
#include "town/buffs/PermanentStatsCollect.h"

namespace {

using Group = BuffTargetGroup;
using Stat = ModifyStatsType;

class PermanentBuffTest : public ArenaTest {
 protected:
  const DataPlayerPermanentBuff& Define(Stat stat, float percent, Group group, std::vector<Division> divisions = {}) {
    DataPlayerPermanentBuff& data = definitions_.emplace_back();
    data.unitID = fmt::to_string(definitions_.size());
    data.permanentAbility.modifyStatsType = stat;
    data.permanentAbility.mult = percent;
    data.permanentAbility.group = group;
    data.permanentAbility.divisions = std::move(divisions);
    data.permanentAbility.team = UnitTag::Player;
    return data;
  }

  // Of a fire hero with a bow.
  float DamagePercent(UnitTag team = UnitTag::Player) const {
    DatatypeUnit hero;
    hero.unitType = UnitType::Hero;
    hero.element = Elements::Fire;
    return collector.GetPermanentStats(Division::Archer, hero, Stat::Damage, team).mult;
  }

  PermanentStatsCollect& collector = Root().AddChild<PermanentStatsCollect>("Buffs");
  CurrencyStorages& wallet = *CurrencyStorages::Instance;

 private:
  std::deque<DataPlayerPermanentBuff> definitions_;
};

TEST_F(PermanentBuffTest, ABuffReachesItsGroupDivisionAndSide) {
  const struct {
    Group group;
    std::vector<Division> divisions;
    bool counts;
  } cases[] = {{Group::Hero, {}, true},        {Group::Hero, {Division::Archer}, true}, {Group::Hero, {Division::Warrior}, false},
               {Group::Tower, {}, false},      {Group::World, {Division::All}, true},   {Group::MyTeam, {}, true},
               {Group::FireElement, {}, true}, {Group::WaterElement, {}, false},        {Group::Self, {}, false}};
  for (const auto& [group, divisions, counts] : cases) {
    ModulePermanentBuff buff(collector, Define(Stat::Damage, 10, group, divisions), ModifyBy::Banner);
    buff.Activate();
    EXPECT_EQ(DamagePercent(), counts ? 10 : 0) << EnumName(group);
    EXPECT_EQ(DamagePercent(UnitTag::Enemy), 0);
    buff.UnExecute();
    EXPECT_EQ(DamagePercent(), 0);
  }
}

TEST_F(PermanentBuffTest, ItCountsOnceForEachOwnerAndTheTownStaysAtHomeInALandBattle) {
  const auto& might = Define(Stat::Damage, 10, Group::Hero);
  ModulePermanentBuff first(collector, might, ModifyBy::GlobalPower), twin(collector, might, ModifyBy::GlobalPower);
  ModulePermanentBuff banner(wallet, might, ModifyBy::Banner);
  for (ModulePermanentBuff* buff : {&first, &twin, &banner}) buff->Activate();
  EXPECT_EQ(DamagePercent(), 20);
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Map);
  EXPECT_EQ(DamagePercent(), 10);
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave);
  EXPECT_EQ(DamagePercent(), 20);
}

TEST_F(PermanentBuffTest, FightersFeelEveryChangeAtOnce) {
  const CloneDataHeroUnit& hero = AddHero("h001t1c1");
  const auto damage = [&hero] { return hero.StatsUnitController()->GetStatOnBattle(Stat::Damage); };
  const float plain = damage();
  ModulePermanentBuff might(collector, Define(Stat::Damage, 0, Group::Hero), ModifyBy::Stony);
  might.Activate();
  EXPECT_TRUE(collector.GetAllPermanentBuffs().empty());
  might.SetAmount(50, true);
  might.SetAmount(100, true);
  EXPECT_FLOAT_EQ(damage(), 2 * plain);

  ModulePermanentBuff flames(collector, Define(Stat::ModToFire, 20, Group::Hero), ModifyBy::Banner);
  flames.Activate();
  EXPECT_EQ(hero.ModifyStats()->modElements.size(), 1u);
  flames.UnExecute();
  EXPECT_TRUE(hero.ModifyStats()->modElements.empty());
}

TEST_F(PermanentBuffTest, BoostsNeitherGrowNorGetLostFromBattleToBattle) {
  const auto& clock = Root().AddChild<GamePlayTimeController>("Clock");
  ModulePermanentBuff gold(collector, Define(Stat::BonusGold, 7, Group::MyTeam), ModifyBy::Century);
  ModulePermanentBuff speed(collector, Define(Stat::GameSpeed, 5, Group::MyTeam), ModifyBy::Treasure);
  gold.Activate();
  speed.Activate();
  for (int battle = 0; battle < 3; ++battle) {
    StartBattle();
    EndBattle();
    EXPECT_EQ(wallet.goldBoost, 7);
    EXPECT_FLOAT_EQ(clock.SpeedPermanentBuff(), 0.05f);
  }

  // Withdrawn just after a battle, when its boost is gone already.
  wallet.RemoveGlobalBuff();
  gold.UnExecute();
  wallet.OnPreparePhase();
  EXPECT_EQ(wallet.goldBoost, 0);
}

TEST_F(PermanentBuffTest, AComponentBuffActsOnlyWhenItIsExecuted) {
  auto& gold = Root().AddChild<GoldPermanentBuff>("Gold");
  gold.container.mult = 15;
  gold.isInstantExecute = true;
  RunSeconds(0.1f);
  EXPECT_EQ(wallet.goldBoost, 0);
  gold.Execute();
  EXPECT_EQ(wallet.goldBoost, 15);
  gold.UnExecute();
  EXPECT_EQ(wallet.goldBoost, 0);
}

}  // namespace
