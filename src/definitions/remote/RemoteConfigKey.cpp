#include "definitions/remote/RemoteConfigKey.h"

RemoteTexts RemoteConfigKey::ConfigValuesDefault() {
  RemoteTexts defaults{{DELAY_ADS, std::to_string(DELAY_ADS_DEFAULT)},
                       {COUNT_ADS, std::to_string(COUNT_ADS_DEFAULT)},
                       {UNLOCK_FREE_AUTO_BATTLE, std::to_string(UNLOCK_FREE_AUTO_BATTLE_DEFAULT)}};
  for (const char* key : {ENEMY_UNLOCK_WAVE, ENEMY_POWER_WAVE, HERO_PRICE, DAILY_REWARD}) defaults[key] = "BaselineDefault";
  for (const char* key : {ENEMY_POWER_WAVE_MOD, ALL_UNITS_PRICE, ALL_UNITS_COST_UPGRADE, ALL_UNITS_COST_PROMOTE}) defaults[key] = "0";
  for (const char* key :
       {NAV_SKIP_FIRST_PLAY, NAV_SKIP_FIRST_Battle_START, NAV_SKIP_FIRST_Battle_END, NAV_SKIP_FIRST_LEVELUP, NAV_SKIP_FIRST_HERO_SLOT,
        NAV_SKIP_FIRST_TOWER_SLOT, NAV_SKIP_FIRST_BUILDING_SLOT, NAV_SKIP_FIRST_HERO_SELECT, NAV_SKIP_FIRST_BUILDING_SELECT}) {
    defaults[key] = "false";
  }
  return defaults;
}
