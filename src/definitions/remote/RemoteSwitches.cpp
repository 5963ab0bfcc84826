#include "definitions/remote/RemoteSwitches.h"

#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"

bool RemoteUnlockAutoBattleFree::Execute(const RemoteTexts& values) {
  if (const std::optional<float> wave = ReadNumber(values, RemoteConfigKey::UNLOCK_FREE_AUTO_BATTLE))
    waveUnlock = JMath::JRoundToInt(*wave);
  JDebug::SetMessageColor(fmt::format("[RC] RemoteUnlockAutoBattleFree ExecuteOption {}", waveUnlock), JDebug::kYellow);
  return waveUnlock != RemoteConfigKey::UNLOCK_FREE_AUTO_BATTLE_DEFAULT;
}

bool RemoteNavSkipBtn::Execute(const RemoteTexts& values) {
  using namespace RemoteConfigKey;
  using enum PhaseNavigator;
  constexpr std::pair<PhaseNavigator, const char*> kSwitches[] = {
      {Welcome, NAV_SKIP_FIRST_PLAY},
      {Battle, NAV_SKIP_FIRST_Battle_START},
      {WaveEnd, NAV_SKIP_FIRST_Battle_END},
      {LevelUp, NAV_SKIP_FIRST_LEVELUP},
      {UnlockSlotHero, NAV_SKIP_FIRST_HERO_SLOT},
      {SelectSlotHero, NAV_SKIP_FIRST_HERO_SELECT},
      {UnlockSlotTower, NAV_SKIP_FIRST_TOWER_SLOT},
      {UnlockSlotBuilding, NAV_SKIP_FIRST_BUILDING_SLOT},
      {SelectSlotBuilding, NAV_SKIP_FIRST_BUILDING_SELECT},
  };
  unskippable_.clear();
  for (const auto& [phase, key] : kSwitches) {
    if (ReadSwitch(values, key).value_or(false)) unskippable_.insert(phase);
  }
  return !unskippable_.empty();
}
