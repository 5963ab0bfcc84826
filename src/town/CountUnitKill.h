#pragma once

#include <string_view>

#include "engine/core/Component.h"

// How many of each monster the player has beaten. Nobody asks yet, so no scene has one.
class CountUnitKill : public Component {
 public:
  static inline Ref<CountUnitKill> Instance;

  void UnitCount(std::string_view /*unitID*/) {}
};
