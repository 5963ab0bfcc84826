#pragma once

#include <cstdint>
#include <string_view>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// Collects signs of trouble for the developers. Nothing is collected yet, so no scene has one.
class BugHandle : public Component {
 public:
  static inline Ref<BugHandle> Instance;

  // Signs that a battle is not stuck.
  void UnitDamagedActivity() {}
  void HandleSpawnEnemy() {}

  void LogByTryCatch(std::string_view /*message*/, std::string_view /*idError*/) {}
  void OverCurrencyTrack(int64_t /*balance*/, int64_t /*received*/, CostType /*type*/) {}
};
