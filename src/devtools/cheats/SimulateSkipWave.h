#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "player/wallet/CurrencyStorages.h"

// Puts the player at a later wave without playing there.
class SimulateSkipWave : public Component {
 public:
  // The last wave that counts as won.
  int skipLv = 0;
  StarterCurrency currencyLoad;

  // What players typically hold after that wave; there is a row for every tenth up to 500.
  static std::optional<StarterCurrency> Data(int wave);

  void SkipWave() const;
  void SkipCurrency() const;
  void AutoSkip() const;

  FIELDS(skipLv, currencyLoad.Coin, currencyLoad.Crystal, currencyLoad.Level, currencyLoad.EXP, currencyLoad.SkillPoint);
  ACTIONS(AutoSkip);
};
