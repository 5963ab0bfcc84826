#include <climits>
#include <map>
#include <set>

#include "app/texts/ExtensionDescription.h"
#include "support/EngineTest.h"
#include "town/equipment/EquipmentGenerate.h"

namespace {

using namespace EquipmentGenerate;
using EquipmentGenerateTest = EngineTest;

// Players own only the three numbers. If a row here changes, so do the pieces in their bags.
TEST_F(EquipmentGenerateTest, ASeedIsTheSamePieceForEver) {
  const struct {
    int seed;
    ItemTier tier;
    int enhance;
    const char* piece;
  } kept[] = {
      {1, ItemTier::D, 0, "Silver Amulet. Type: Accessory [All]|Critical Damage : 3.7 %  |"},
      {2, ItemTier::C, 50, "Lucky Charm. Type: Accessory [All]|Light Attack :  30.34 % |Health Point :  30.77 % |"},
      {-123, ItemTier::B, 7, "Lucky Charm. Type: Accessory [All]|Physical Attack :  13.75 % |Light Attack :  14.54 % |"},
      {987654321, ItemTier::A, 100, "Copper Ring. Type: Accessory [All]|Health Point :  63.32 % |Damage :  61.6 % |Cooldown :  -15.62 % |"},
      {11, ItemTier::S, 0,
       "Short Bow. Type: Weapon [Archer]|Damage :  22.15 % |Cooldown :  -8.26 % |Fire Attack :  20.53 % |Ability : Poison effect on attack "
       "power 40 % [3s]"},
      {12, ItemTier::S, 1,
       "Copper Ring. Type: Accessory [All]|Water Attack :  21.83 % |Physical Attack :  24.65 % |Damage :  21.13 % |Ability : Double "
       "attack"},
      {77777, ItemTier::S, 30,
       "Lucky Charm. Type: Accessory [All]|Water Attack :  35.71 % |Health Point :  35.63 % |Cooldown :  -10.74 % |Ability : Add summoned "
       "per round +1 Unit"},
      {INT_MAX, ItemTier::S, 0,
       "Long Bow. Type: Weapon [Archer]|Critical Damage : 20.55 %  |Critical Rate : 7.86 %  |Health Point :  19.06 % |Ability : "
       "ChainLightning effect on attack 1 target"},
      {INT_MIN, ItemTier::S, 0,
       "Copper Ring. Type: Accessory [All]|Skill power :  15.22 % |Damage :  18.91 % |Light Attack :  25.44 % |Ability : Decrease cooldown "
       "skill 2s"},
  };
  for (const auto& [seed, tier, enhance, expected] : kept) {
    const DataTypeEquipment piece = GetEquipmentByTier(seed, enhance, tier);
    std::string text = piece.itemName + ". " + ExtensionDescription::GetDetailItem(piece);
    std::ranges::replace(text, '\n', '|');
    EXPECT_EQ(text, expected) << seed;
    EXPECT_EQ(GetEquipment(piece.ToEntry()), piece);
  }
}

TEST_F(EquipmentGenerateTest, EveryNameStatAndAbilityTurnsUpWhereItMay) {
  std::set<std::string> names;
  std::map<EquipmentType, std::set<ModifyStatsType>> firstStats;
  std::map<EquipmentType, std::set<std::pair<ItemAbilityName, ProcAttack>>> abilities;
  for (int seed = 1; seed <= 2000; ++seed) {
    const DataTypeEquipment piece = GetEquipmentByTier(seed, 0, ItemTier::S);
    const ItemAbility ability = piece.itemAbility.value();
    ASSERT_NE(piece.Icon(), Sprite("items/default")) << piece.itemName;
    ASSERT_EQ(ability.abilityItem == ItemAbilityName::Proc, piece.equipmentType == EquipmentType::Weapon);
    ASSERT_TRUE(ability.proc != ProcAttack::MeltArmor || ability.abilityPower < 0);
    names.insert(piece.itemName);
    firstStats[piece.equipmentType].insert(piece.maxStats.front().modifyStatsType);
    abilities[piece.equipmentType].emplace(ability.abilityItem, ability.proc);
  }
  EXPECT_EQ(names.size(), 15);
  EXPECT_EQ(firstStats[EquipmentType::Weapon].size(), 13);
  EXPECT_EQ(firstStats[EquipmentType::Accessory].size(), 13);
  EXPECT_EQ(abilities[EquipmentType::Weapon].size(), 9);
  EXPECT_EQ(abilities[EquipmentType::Accessory].size(), 4);
}

TEST_F(EquipmentGenerateTest, TiersComeAsOftenAsTheirWeightsSay) {
  const struct {
    RollChance chance, expected;
  } cases[] = {{ROLL_CHANCE, {0, 50, 25, 15, 9, 1}}, {{100, 0, 3, 0, 1, 0}, {0, 0, 75, 0, 25, 0}}, {{}, {0, 100}}};
  for (const auto& [chance, expected] : cases) {
    RollChance drawn{};
    for (int i = 0; i < 10'000; ++i) ++drawn[static_cast<size_t>(GetTier(std::nullopt, ItemTier::D, ItemTier::S, chance))];
    for (size_t tier = 0; tier < chance.size(); ++tier)
      EXPECT_NEAR(drawn[tier], 100 * expected[tier], 40 * std::sqrt(expected[tier])) << tier;
  }
}

}  // namespace
