#include "definitions/formulas/FormulaRange.h"

#include <algorithm>
#include <ranges>

namespace {

struct Key {
  std::string_view name;
  RangeAmps FormulaRange::* field;
};

#define KEY(name) \
  Key { #name, &FormulaRange::name }
constexpr Key kKeys[] = {
    KEY(USE_FOR_POWER_WAVE_ENEMIES_00),
    KEY(USE_FOR_LEVEL_ENEMIES_01),
    KEY(USE_FOR_ENEMIES_AMOUNT_PER_WAVE_02),
    KEY(USE_FOR_POWER_ON_UNIT_LEVEL_03),
    KEY(USE_FOR_SKILL_COST_ON_LEVEL_04),
    KEY(USE_FOR_MANA_REGEN_PLAYER_05),
    KEY(USE_FOR_MANA_POOL_PLAYER_06),
    KEY(USE_FOR_CURRENCY_CORE_07),
    KEY(USE_FOR_EXP_POOL_IN_WAVE_08),
    KEY(USE_FOR_EXP_LEVEL_UP_09),
    KEY(USE_FOR_COIN_POOL_IN_WAVE_10),
    KEY(USE_FOR_COST_UPGRADE_ALL_UNIT_11),
    KEY(USE_FOR_COST_UPGRADE_CASTLE_11_1),
    KEY(USE_FOR_COST_UPGRADE_HERO_11_2),
    KEY(USE_FOR_COST_UPGRADE_LEADER_11_3),
    KEY(USE_FOR_COST_UPGRADE_TOWER_11_4),
    KEY(USE_FOR_COST_UPGRADE_TOWN_ARCHER_11_5),
    KEY(USE_FOR_COST_UPGRADE_OTHER_11_6),
    KEY(USE_FOR_POWER_ON_UNIT_BOSS_LEVEL_12),
    KEY(USE_FOR_CENTURY_UPGRADE_COST_13),
    KEY(USE_FOR_STONY_UPGRADE_COST_14),
    KEY(USE_FOR_RACECOURSE_UPGRADE_COST_15),
    KEY(USE_FOR_POWER_ENEMY_UNIT_16),
    KEY(USE_FOR_MINER_UPGRADE_COST_17),
    KEY(USE_FOR_HERO_HOMECOMING_COST_18),
    KEY(USE_FOR_WORLD_BOSS_ROUND_WAVE_19),
    KEY(USE_FOR_WORLD_BOSS_ROUND_DIRECT_POWER_20),
    KEY(USE_FOR_EXP_LEVEL_UP_GUILD_21),
};
#undef KEY

}  // namespace

FormulaRange::FormulaRange() : FormulaRange(Assets::LoadAll<const DataRangeFormula>(Path)) {}

FormulaRange::FormulaRange(std::span<const DataRangeFormula* const> tables) {
  for (const Key& key : kKeys) {
    const auto found = std::ranges::find_if(tables, [&](const auto* table) { return !table->isDisable && table->key == key.name; });
    if (found != tables.end()) this->*key.field = (*found)->RANGE_AMPs;
  }
}

bool FormulaRange::IsKnownKey(std::string_view key) { return std::ranges::find(kKeys, key, &Key::name) != std::end(kKeys); }

RangeAmps FormulaRange::USE_FOR_COST_UPGRADE_UNIT(UnitType unitType) const {
  switch (unitType) {
    case UnitType::Castle:
      return USE_FOR_COST_UPGRADE_CASTLE_11_1;
    case UnitType::Hero:
      return USE_FOR_COST_UPGRADE_HERO_11_2;
    case UnitType::Leader:
      return USE_FOR_COST_UPGRADE_LEADER_11_3;
    case UnitType::Tower:
      return USE_FOR_COST_UPGRADE_TOWER_11_4;
    case UnitType::TownArcher:
      return USE_FOR_COST_UPGRADE_TOWN_ARCHER_11_5;
    default:
      return USE_FOR_COST_UPGRADE_OTHER_11_6;
  }
}
