#pragma once

#include <string>
#include <string_view>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// A developer's tool: while it is in the scene, it writes down every hit of either side as it lands.
class DamageLogControl : public Component {
 public:
  static inline Ref<DamageLogControl> Instance;

  // The player's hits on the left, the enemy's on the right.
  std::string sumDmgTextL, damageTextL;
  std::string sumDmgTextR, damageTextR;

  void OnCreate() override { Instance = this; }

  // `owner` is the attacker's side.
  void AddDamageData(UnitTag owner, std::string_view unitName, int damageValue, std::string_view target);
  void Pause();
  void Resume();

  FIELDS(sumDmgTextL, damageTextL, sumDmgTextR, damageTextR);
  ACTIONS(Pause, Resume);

 private:
  double sumDmgL_ = 0, sumDmgR_ = 0;
};
