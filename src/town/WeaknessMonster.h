#pragma once

#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// The elements that the player has found monsters to be weak to. Nothing can be found out yet, so no scene has one.
class WeaknessMonster : public Component {
 public:
  static inline Ref<WeaknessMonster> Instance;

  std::vector<Elements> LoadWeaknessMonster(std::string_view /*id*/) const { return {}; }
};
