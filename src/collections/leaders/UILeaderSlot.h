#pragma once

#include "collections/rows/UIUnitSlot.h"

// A leader's post before the gate, from which it walks out in every battle.
class UILeaderSlot : public UIUnitSlot {
 protected:
  CloneBase& CreateClone(const DataUnitTier& unit) override;
  void Unregister(CloneBase& clone) override;
};
