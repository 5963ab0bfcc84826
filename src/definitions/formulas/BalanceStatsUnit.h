#pragma once

#include <map>

#include "definitions/types/Enums.h"

// The constants that turn power into damage and health, and the caps on stats and levels.
struct BalanceStatsUnit {
  static constexpr float ENEMY_NORMAL_DMG_MULT = 1, ENEMY_NORMAL_HP_MULT = 8;
  static constexpr float ENEMY_ELITE_DMG_MULT = 1, ENEMY_ELITE_HP_MULT = 12;
  static constexpr float ENEMY_BOSS_DMG_MULT = 1, ENEMY_BOSS_HP_MULT = 16;
  static constexpr float ENEMY_WORLDBOSS_DMG_MULT = 2, ENEMY_WORLDBOSS_HP_MULT = 20;
  static constexpr float ENEMY_CASTLE_DMG_MULT = 1, ENEMY_CASTLE_HP_MULT = 10;
  static constexpr float ENEMY_LEADER_DMG_MULT = 1, ENEMY_LEADER_HP_MULT = 4;

  static constexpr float HERO_DMG_MULT = 0.1f, HERO_HP_MULT = 1;
  static constexpr float SUMMONED_DMG_MULT = 1, SUMMONED_HP_MULT = 5;
  static constexpr float LEADER_DMG_MULT = 0.22f, LEADER_HP_MULT = 25;
  static constexpr float TOWER_DMG_MULT = 0.14f, TOWER_HP_MULT = 2;
  static constexpr float TOWARCHER_DMG_MULT = 0.07f, TOWARCHER_HP_MULT = 1;
  static constexpr float CASTLE_DMG_MULT = 1, CASTLE_HP_MULT = 12;

  static constexpr float START_POWER_UNIT = 100;
  static constexpr float CAP_CRI_RATE = 80;
  static constexpr float CAP_DEF = 1.75f;  // Defence is a factor: 1 stops nothing, 1.75 stops three quarters of a hit.

  static constexpr int LEVEL_CAP_HERO_SUPPORT = 60;
  static constexpr int LEVEL_CAP = 9999;
  static inline std::map<UnitType, int> LV_CAP_UNIT = {{UnitType::Hero, LEVEL_CAP},   {UnitType::Summon, LEVEL_CAP},
                                                       {UnitType::Tower, LEVEL_CAP},  {UnitType::TownArcher, LEVEL_CAP},
                                                       {UnitType::Leader, LEVEL_CAP}, {UnitType::Castle, LEVEL_CAP}};

  // Enemies are told apart by their genre, the player's units by their type.
  static float MultUnitTypeStat(StatRatio stat, UnitTag unitTag, UnitType unitType, UnitGenre genre);
  static int GetLevelCap(UnitType unitType, bool isSupportUnit = false);
};
