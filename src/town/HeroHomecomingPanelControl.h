#pragma once

#include <optional>
#include <string_view>

#include "definitions/types/ContainerValueOperate.h"
#include "engine/core/Component.h"

// The building in which single heroes are trained. It is not built yet, so no scene has one.
class HeroHomecomingPanelControl : public Component {
 public:
  static inline Ref<HeroHomecomingPanelControl> Instance;

  // With the factor in percent.
  std::optional<Stats2Chanel> TryGetMyStatsHomecoming(std::string_view /*unitID*/, ModifyStatsType /*type*/) const { return std::nullopt; }
};
