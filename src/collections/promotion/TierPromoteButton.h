#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class ButtonDynamic;
class DataUnitTier;
class TierUnitCollector;

// How a form stands with the player.
enum class FormMark {
  Lock,     // it cannot be chosen
  Unlock,   // it could be the family's next
  Passed,   // owned
  Current,  // on the castle
};
FormMark MarkOf(const TierUnitCollector& row, const DataUnitTier& form);

// One form in the promotion window, named after its tier and class: "II C2", with its damage. A promoted form also tells what sets it
// apart, and what it costs.
ButtonDynamic& AddTierPromoteButton(Object& parent, Box box, const TierUnitCollector& row, const DataUnitTier& form);
