#pragma once

#include "collections/rows/UIUnitSlot.h"

class UIHeroSlot : public UIUnitSlot {
 public:
  struct Cell {
    int x = -1, y = -1;
  };
  Cell maxtPos;  // column and floor; the special place lies outside the grid

 protected:
  CloneBase& CreateClone(const DataUnitTier& unit) override;
  void Unregister(CloneBase& clone) override;
};
