// Everything that the town sells, a row each: what it changes, and that the change neither grows nor gets lost.
#include "battle/castle/ManaPlayer.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UnitCalcStats.h"
#include "collections/archers/TownArcherSkinController.h"
#include "skills/status/ProcReceiver.h"
#include "town/TownTest.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buildings/BuildingItemShop.h"
#include "town/homecoming/HeroHomecomingPanelControl.h"

namespace {

using Group = BuffTargetGroup;
using Stat = ModifyStatsType;
using Measure = std::function<float()>;

struct Ware {
  std::string name;
  // Its id in players' documents.
  std::string building;
  // Tells whether it was paid for.
  std::function<bool()> buy;
  // Asked just after a battle has begun. A rule that is no number answers 1 while it holds, else 0.
  Measure measure;
  // What the purchase adds to the measure.
  float gain;
};

void PrintTo(const Ware& ware, std::ostream* out) { *out << ware.name; }

// --- Measures

Stats2Chanel StatOf(Group group, Stat stat) {
  return UnitCalcStats::FindStatOption(CollectDataAllUnit::Instance->DefineGroupTarget(group, UnitTag::Player).at(0)->stats, stat);
}
// Of the group's first fighter.
Measure Percent(Group group, Stat stat) {
  return [=] { return 100 * StatOf(group, stat).mult; };
}
Measure Flat(Group group, Stat stat) {
  return [=] { return StatOf(group, stat).flat; };
}
float GoldBoost() { return TownTest::Wallet().goldBoost; }
float ExpBoost() { return TownTest::Wallet().expBoost; }
float SpeedAndImmunity() {
  const StatsUnitController& leader = *CollectDataAllUnit::Instance->GetLeader(UnitTag::Player).at(0);
  return Percent(Group::Leader, Stat::MoveSpeed)() + static_cast<float>(leader.procReceiver()->isResistAll);
}

// --- Rows

// Three levels of it.
Ware Buff(const std::string& building, const std::string& id, Measure measure, float gain) {
  const auto buy = [=] {
    auto& shop = TownTest::Building<BuffBuilding>(building);
    return shop.LevelUp(id) && shop.LevelUp(id) && shop.LevelUp(id);
  };
  return {id, building, buy, std::move(measure), gain};
}

Ware Arrow(size_t index, TownArcherModArrow kind) {
  const auto buy = [index] {
    auto& lab = TownTest::Building<ArcherLabPanelControl>("Archer Lab");
    const bool isPaid = lab.Purchase(*lab.arrowDataList.at(index));
    lab.EquipArrow(*lab.arrowDataList.at(index));
    return isPaid;
  };
  return {"arrow_" + EnumName(kind), "Archer Lab", buy, [kind] { return TownTest::Archers().modArrow == kind; }, 1};
}

Ware Skin(size_t index, const std::string& name) {
  const auto buy = [=] {
    auto& shop = TownTest::Building<ArcherShopPanelControl>("Archer Shop");
    const bool isPaid = shop.BuySkin(TownTest::Archers().skinController->GetDataSkins().at(index));
    shop.ChangeSkin(name);
    return isPaid;
  };
  return {"skin_" + name, "Archer Shop", buy, [name] { return TownTest::Archers().GetCurrentSkin() == name; }, 1};
}

// Equipped, and raised by two levels if it has any.
Ware Treasure(const std::string& id, Measure measure, float gain) {
  const auto buy = [id] {
    auto& house = TownTest::Building<BuildingItemShop>("b_treasure");
    const bool isPaid = house.Purchase(id);
    house.Equip(id);
    house.JustLevelUp(id, 2);
    return isPaid;
  };
  std::string name = id;
  std::erase(name, ' ');
  return {name, "b_treasure", buy, std::move(measure), gain};
}

Ware Gem(const std::string& id, const std::string& unitID) {
  const auto called = [unitID] {
    TownTest::RunSeconds(4);
    const UnitList allies = CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Player);
    return std::ranges::count_if(allies, [&](const StatsUnitController* ally) { return ally->dataUnit.unitID == unitID; });
  };
  return {id, "b_gem", [id] { return TownTest::Building<BuildingItemShop>("b_gem").Purchase(id); }, called, 1};
}

// Two levels for the first hero.
Ware Track(Stat stat, Measure measure, float gain) {
  const auto buy = [stat] {
    auto& inn = TownTest::Building<HeroHomecomingPanelControl>("Heroes Homecoming");
    const std::string hero = CollectDataAllUnit::Instance->GetMyHero(UnitTag::Player).at(0)->dataUnit.unitID;
    return inn.LevelUp(hero, stat) && inn.LevelUp(hero, stat);
  };
  return {"track_" + EnumName(stat), "Heroes Homecoming", buy, std::move(measure), gain};
}

const Ware kWares[] = {
    Buff("GP001", "gp_hero", Percent(Group::Hero, Stat::Damage), 6),
    Buff("GP001", "gp_archer", Percent(Group::TownArcher, Stat::Damage), 6),
    Buff("GP001", "gp_tower", Percent(Group::Tower, Stat::Damage), 6),
    Buff("GP001", "gp_leader", Percent(Group::Leader, Stat::HP), 9),
    Buff("GP001", "gp_castle", Percent(Group::Castle, Stat::HP), 9),
    Buff("GP001", "gp_cri", Flat(Group::Hero, Stat::CriRate), 1.5f),
    Buff("GP001", "gp_gold", GoldBoost, 3),
    Buff("GP001", "gp_exp", ExpBoost, 3),

    Buff("B003", "st_wall", Percent(Group::Castle, Stat::HP), 6),
    Buff("B003", "st_guard", Percent(Group::Leader, Stat::Defense), 1.5f),
    Buff("B003", "st_life", Percent(Group::Leader, Stat::HP), 6),

    Buff("B002", "rc_hero", Percent(Group::Hero, Stat::AttackSpeed), 3),
    Buff("B002", "rc_tower", Percent(Group::Tower, Stat::AttackSpeed), 3),
    Buff("B002", "rc_skill", Percent(Group::Hero, Stat::Cooldown), -1.5f),

    Buff("B004a", "ce_gold", GoldBoost, 3),
    Buff("B004a", "ce_exp", ExpBoost, 3),
    Buff(
        "B004a", "ce_mana", [] { return 100 * ManaPlayer::Instance->currentMaxMana / ManaPlayer::Instance->maxMana; }, 3),
    Buff(
        "B004a", "ce_crystal", [] { return TownTest::Wallet().maxCrystal; }, 3),

    Arrow(0, TownArcherModArrow::Powerful),
    Arrow(1, TownArcherModArrow::Crystal),
    Arrow(2, TownArcherModArrow::Poison),
    Arrow(3, TownArcherModArrow::Sun),
    Arrow(4, TownArcherModArrow::Crescent),
    Arrow(5, TownArcherModArrow::Fire),
    Arrow(6, TownArcherModArrow::Bomb),
    Arrow(7, TownArcherModArrow::ChainLighting),

    Skin(0, "ranger"),
    Skin(1, "frost"),
    Skin(2, "royal"),

    Treasure("Lion Crown", Percent(Group::Hero, Stat::Damage), 7),
    Treasure("Hunter Horn", Percent(Group::TownArcher, Stat::Damage), 7),
    Treasure("Stone Heart", Percent(Group::Castle, Stat::HP), 7),
    Treasure("Golden Goose", GoldBoost, 7),
    Treasure("Flame Shoe", SpeedAndImmunity, 5 + 1),

    Gem("gem_wolf", "s006"),
    Gem("gem_golem", "s004"),
    Gem("gem_fairy", "s005"),

    Track(Stat::Damage, Percent(Group::Hero, Stat::Damage), 4),
    Track(Stat::CriRate, Flat(Group::Hero, Stat::CriRate), 1),
    Track(Stat::CriDMG, Flat(Group::Hero, Stat::CriDMG), 4),
    Track(Stat::Cooldown, Percent(Group::Hero, Stat::Cooldown), -2),
    Track(Stat::SkillCost, Percent(Group::Hero, Stat::SkillCost), -2),
};

class WaresTest : public TownTest, public testing::WithParamInterface<Ware> {
 protected:
  static float InBattle() {
    float measured = 0;
    ShortBattle([&measured] { measured = GetParam().measure(); });
    return measured;
  }
};

TEST_P(WaresTest, ItDoesWhatItsCardSaysForAsLongAsItsBuildingStands) {
  constexpr float kNear = 0.01f;
  const Ware& ware = GetParam();
  LoadVeteran();
  ASSERT_TRUE(Place("w001t1c1", 0) && Place("l001t1c1", 0));
  ASSERT_TRUE(Town().AddBuildingToSlot(Building(ware.building), 5));
  const float before = InBattle(), after = before + ware.gain;

  ASSERT_TRUE(ware.buy());
  EXPECT_NEAR(InBattle(), after, kNear) << "when bought";
  Save();
  RestartGame();
  EXPECT_NEAR(InBattle(), after, kNear) << "after a restart";
  LoadDocument(Document());
  EXPECT_NEAR(InBattle(), after, kNear) << "after a second load";
  for (int battle = 0; battle < 10; ++battle) ShortBattle();
  EXPECT_NEAR(InBattle(), after, kNear) << "after ten battles";
  Building(ware.building).UnEquipBuilding();
  EXPECT_NEAR(InBattle(), before, kNear) << "without the building";
}

INSTANTIATE_TEST_SUITE_P(Town, WaresTest, testing::ValuesIn(kWares), [](const auto& row) { return row.param.name; });

}  // namespace
