#pragma once

#include <optional>

#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/core/Component.h"
#include "town/buffs/ModulePermanentBuff.h"

// A lasting buff that makes the player's skills cool down four times as fast.
class DevHaste : public Component {
 public:
  static constexpr float kPercent = 300;

  DevHaste();
  void SetOn(bool isOn);

 private:
  DataPlayerPermanentBuff hasteData_;
  std::optional<ModulePermanentBuff> haste_;
};
