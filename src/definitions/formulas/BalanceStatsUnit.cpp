#include "definitions/formulas/BalanceStatsUnit.h"

namespace {

using B = BalanceStatsUnit;

struct Factors {
  float damage = 1;
  float health = 1;
};

Factors EnemyFactors(UnitGenre genre) {
  switch (genre) {
    case UnitGenre::Castle:
      return {B::ENEMY_CASTLE_DMG_MULT, B::ENEMY_CASTLE_HP_MULT};
    case UnitGenre::Normal:
      return {B::ENEMY_NORMAL_DMG_MULT, B::ENEMY_NORMAL_HP_MULT};
    case UnitGenre::Elite:
      return {B::ENEMY_ELITE_DMG_MULT, B::ENEMY_ELITE_HP_MULT};
    case UnitGenre::Leader:
      return {B::ENEMY_LEADER_DMG_MULT, B::ENEMY_LEADER_HP_MULT};
    case UnitGenre::Boss:
      return {B::ENEMY_BOSS_DMG_MULT, B::ENEMY_BOSS_HP_MULT};
    case UnitGenre::WorldBoss:
      return {B::ENEMY_WORLDBOSS_DMG_MULT, B::ENEMY_WORLDBOSS_HP_MULT};
  }
  return {};
}

Factors PlayerFactors(UnitType type) {
  switch (type) {
    case UnitType::TownArcher:
      return {B::TOWARCHER_DMG_MULT, B::TOWARCHER_HP_MULT};
    case UnitType::Hero:
      return {B::HERO_DMG_MULT, B::HERO_HP_MULT};
    case UnitType::Summon:
      return {B::SUMMONED_DMG_MULT, B::SUMMONED_HP_MULT};
    case UnitType::Tower:
      return {B::TOWER_DMG_MULT, B::TOWER_HP_MULT};
    case UnitType::Castle:
      return {B::CASTLE_DMG_MULT, B::CASTLE_HP_MULT};
    case UnitType::Leader:
      return {B::LEADER_DMG_MULT, B::LEADER_HP_MULT};
    case UnitType::Other:
      break;
  }
  return {};
}

}  // namespace

float BalanceStatsUnit::MultUnitTypeStat(StatRatio stat, UnitTag unitTag, UnitType unitType, UnitGenre genre) {
  const Factors factors = unitTag == UnitTag::Enemy    ? EnemyFactors(genre)
                          : unitTag == UnitTag::Player ? PlayerFactors(unitType)
                                                       : Factors{};
  return stat == StatRatio::Damage ? factors.damage : stat == StatRatio::Health ? factors.health : 1;
}

int BalanceStatsUnit::GetLevelCap(UnitType unitType, bool isSupportUnit) {
  if (isSupportUnit) return LEVEL_CAP_HERO_SUPPORT;
  const auto cap = LV_CAP_UNIT.find(unitType);
  return cap == LV_CAP_UNIT.end() ? LEVEL_CAP : cap->second;
}
