#pragma once

#include <map>
#include <string>

// Remote values by their keys, all as text.
using RemoteTexts = std::map<std::string, std::string>;

// What the server may set without a new release.
namespace RemoteConfigKey {

// These take "A" or "B"; any other text is the baseline.
inline constexpr auto ENEMY_UNLOCK_WAVE = "EnemyWaveUnlockUnit";
inline constexpr auto ENEMY_POWER_WAVE = "EnemyPowerWave";
inline constexpr auto HERO_PRICE = "HeroPrice";
inline constexpr auto DAILY_REWARD = "DailyReward";

// These take a fraction that comes on top: 0.2 is +20 %.
inline constexpr auto ENEMY_POWER_WAVE_MOD = "EnemyPowerWaveMod";
inline constexpr auto ALL_UNITS_PRICE = "UnitPriceMod";
inline constexpr auto ALL_UNITS_COST_UPGRADE = "UnitCostUpgradeMod";
inline constexpr auto ALL_UNITS_COST_PROMOTE = "UnitCostPromoteMod";

inline constexpr auto DELAY_ADS = "delayAds";
inline constexpr auto COUNT_ADS = "countAds";
inline constexpr auto UNLOCK_FREE_AUTO_BATTLE = "UnlockFreeAutoBattle";
inline constexpr int DELAY_ADS_DEFAULT = 300;
inline constexpr int COUNT_ADS_DEFAULT = 8;
inline constexpr int UNLOCK_FREE_AUTO_BATTLE_DEFAULT = 70;

// Each of these, when true, hides the skip button of one tutorial step.
inline constexpr auto NAV_SKIP_FIRST_PLAY = "Nav_Skip_FirstPlay";
inline constexpr auto NAV_SKIP_FIRST_Battle_START = "Nav_Skip_BattleStart";
inline constexpr auto NAV_SKIP_FIRST_Battle_END = "Nav_Skip_BattleEnd";
inline constexpr auto NAV_SKIP_FIRST_LEVELUP = "Nav_Skip_Levelup";
inline constexpr auto NAV_SKIP_FIRST_HERO_SLOT = "Nav_Skip_HeroSlot";
inline constexpr auto NAV_SKIP_FIRST_TOWER_SLOT = "Nav_Skip_TowerSlot";
inline constexpr auto NAV_SKIP_FIRST_BUILDING_SLOT = "Nav_Skip_BuildingSlot";
inline constexpr auto NAV_SKIP_FIRST_HERO_SELECT = "Nav_Skip_HeroSelect";
inline constexpr auto NAV_SKIP_FIRST_BUILDING_SELECT = "Nav_Skip_BuildingSelect";

// Every key, with the value it has as long as the server says nothing.
RemoteTexts ConfigValuesDefault();

}  // namespace RemoteConfigKey
