#include "app/texts/ExtensionDescription.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "definitions/items/ItemScriptable.h"
#include "support/EngineTest.h"

namespace {

using namespace ExtensionDescription;
using DescriptionTest = EngineTest;

const DataAbility* Ability(const char* id) { return Assets::Load<DataAbility>(id); }

TEST_F(DescriptionTest, NumbersHaveTheDecimalsThatTheyNeed) {
  const std::pair<float, const char*> cases[] = {{3, "3%"},           {2.5f, "2.5%"},        {2.25f, "2.25%"}, {2.1f, "2.1%"},
                                                 {0.3f * 100, "30%"}, {1234.5f, "1,234.5%"}, {0, "- %"}};
  for (const auto& [value, text] : cases) EXPECT_EQ(FixTextZeroValue(value, "- ", "%"), text);
  EXPECT_EQ(GetUnitToken(CostType::Coin, 1500), "1.5K C");
  EXPECT_EQ(GetUnitToken(UnitCost{CostType::MinerTicket, 5}, 7), "7 ");
}

TEST_F(DescriptionTest, PlainNumbersHaveNoGroupsAndNoExponent) {
  const std::pair<float, const char*> cases[] = {{-0.f, "0"},        {0.1f, "0.1"},     {-1500, "-1500"}, {1 / 3.f, "0.3333333"},
                                                 {2e-5f, "0.00002"}, {3e7f, "30000000"}};
  for (const auto& [value, text] : cases) EXPECT_EQ(General(value), text);
}

TEST_F(DescriptionTest, ABuffNamesItsStatItsTargetAndItsValue) {
  using enum ModifyStatsType;
  const std::pair<ContainerValueOperate, const char*> cases[] = {
      {{0, 12.5f, Damage}, "Increase Damage on Heroes 12.5 % "},
      {{-5, 0, MoveSpeed}, "Decrease Movement Speed on Heroes   -5"},
      {{5, 0, GoldKill}, "Increase Coin per Kill + 5"},
      {{20, 0, MaxCrystal}, "Increase Crystal Limit + 20"},
      {{0, 0, ModToThunder}, " Add Normal Attack To Thunder Element on Heroes "},
  };
  for (const auto& [change, text] : cases)
    EXPECT_EQ(GetNormalBuffDescription({.ValueOperate = change, .buffTargetGroup = BuffTargetGroup::Hero}), text);
}

TEST_F(DescriptionTest, BuildingsAndBannersTellTheFlatAmountWhenThereIsNoPercent) {
  EXPECT_EQ(GetDescription(DataTypeBuff{.ValueOperate = {3, 12.5f, ModifyStatsType::CriRate}}), "Increase CriRate 12.5%");
  PermanentAbility banner;
  banner.mult = 0;
  banner.flat = -4;
  banner.modifyStatsType = ModifyStatsType::Cooldown;
  banner.group = BuffTargetGroup::Hero;
  EXPECT_EQ(GetDescription(banner), "Decrease Cooldown of Hero -4%");
}

TEST_F(DescriptionTest, ARangeOnABorderCountsAsTheNearerOne) {
  const std::pair<float, const char*> cases[] = {
      {0, ""}, {4, "Ability Range : Near\n"}, {18, "Ability Range : Quite Far\n"}, {50, "Ability Range : Far\n"}, {50.5f, ""}};
  for (const auto& [range, text] : cases) EXPECT_EQ(GetSkillRange(range), text);
}

TEST_F(DescriptionTest, EachKindOfAbilityHasItsOwnSheet) {
  const std::tuple<const char*, float, const char*> cases[] = {
      {"atk_axe", 0.8f,
       "Ability Type: NormalAttack\nAbility Range : Moderate\nDamage 130 % of base Damage.\nDamage: 195\nAttack Speed: 1.25 /Sec.\n"},
      {"sk_cry", 18,
       "Ability Type: ActiveAbility\nDamage 20% \nTarget Group: MyTeam\nDivision Group: All\nDuration: 10 Sec.\nCooldown: 18 Sec.\n"
       "Cost: 70 Mana"},
      {"sk_foxes", 16.24f,
       "Ability Type: ActiveAbility\nSummon : Biscuit\nSummon 2 unit with 100 % stats of summoner stats.\nLimit Summon: 12\n"
       "Cooldown: 16.2 Sec.\nCost: 70 Mana"},
  };
  for (const auto& [id, seconds, text] : cases) EXPECT_EQ(GetAbilityDetail(*Ability(id), 195, 70, seconds), text);
}

TEST_F(DescriptionTest, WhatLastsTheBattleIsNotToldInSeconds) {
  DataAbilityBuff buff;
  buff.abilityType = AbilityType::ActiveAbility;
  buff.ModifyStatsType = ModifyStatsType::Damage;
  buff.additonalDamage = -5;
  EXPECT_EQ(GetDetailFlag(buff), "Decrease Damage on Self   -5\nAbility affected on battle start \n\n");
  buff.cooldown = 500;
  EXPECT_EQ(GetAbilityDetail(buff, 0, 0, 500),
            "Ability Type: ActiveAbility\nDamage -5 \nTarget Group: Self\nDivision Group: All\nDuration until battle end \n"
            "Use once time on battle start\n");
}

TEST_F(DescriptionTest, OnlyRemarkableAbilitiesHaveTags) {
  EXPECT_EQ(GetSpecialSkills(std::array<const DataAbility*, 2>{nullptr, Ability("atk_bite")}), "");
  EXPECT_EQ(GetSpecialSkills(std::array{Ability("sk_stomp")}), "Special : [STRONG DAMAGE] [ATTACK AOE] [RANGE ATTACK] [KNOCKBACK] [STUN] ");
}

TEST_F(DescriptionTest, AChestPromisesTheTiersThatItDraws) {
  const std::pair<ItemTier, const char*> chests[] = {{ItemTier::D, "C - D"}, {ItemTier::B, "A - C"}, {ItemTier::S, "S - A"}};
  for (const auto& [tier, tiers] : chests) {
    const DataTypeItem chest{.itemName = "Chest", .itemType = ItemType::Consumable, .itemTier = tier};
    EXPECT_EQ(GetDetailItem(chest), fmt::format("Chest can get random  {} ", tiers));
  }
}

}  // namespace
