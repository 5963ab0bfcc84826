#pragma once

#include <optional>

#include "definitions/buildings/ArrowData.h"
#include "engine/core/Component.h"
#include "engine/data/Enum.h"

struct DamageData;
struct DataTypeBullet;

// The kind of arrow that the player has chosen for the town archers. Each shot has a chance to be one: stronger, elemental, or a bomb.
class ModifyTownArcherArrow : public Component {
 public:
  struct Arrow {
    TownArcherModArrow modArrow = TownArcherModArrow::None;
    // In whole percent; the fraction is cut off.
    float possibility = 0;
    float value = 0;
    float duration = 0;
  };

  // An arrow of no kind changes nothing.
  void SetArrow(const Arrow& arrow);
  void ResetArrow() { arrow_.reset(); }

  // For every shot. An arrow carries no status effect but that of its kind.
  void ModArrow(DamageData& hit, DataTypeBullet& bullet) const;

 private:
  std::optional<Arrow> arrow_;
};
