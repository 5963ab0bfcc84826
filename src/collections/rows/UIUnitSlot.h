#pragma once

#include <optional>

#include "collections/rows/UISlotbuttonUnitBase.h"

class CloneBase;
class DataUnitTier;
class SkillBTNControl;

// The place of one fighter on the castle: it builds the fighter when a unit is put there, and takes it out of the battle again. It knows
// nothing of what the player owns; that is its row's business.
class UIUnitSlot : public Component {
 public:
  int sort = 0;  // its index in the row
  // Among the castle's parts; none for those who stand on the road.
  std::optional<int> drawOrder;
  // Skills put copies of other units here, which don't count as a second member of their family.
  bool holdsCopies = false;
  Ref<UISlotbuttonUnitBase> button;

  // While it is in use:
  const DataUnitTier* data = nullptr;
  Ref<CloneBase> current;
  Ref<SkillBTNControl> mySkillBTN;
  bool isChampion = false;  // lent by the guild

  Event<> UnitPlaced;

  bool IsUse() const { return data != nullptr; }
  // Neither lent nor a copy.
  bool HoldsOwnUnit() const { return IsUse() && !isChampion && !holdsCopies; }
  bool HoldsFamilyOf(const DataUnitTier& unit) const;
  // The fighter's level.
  float Level() const;
  void SetLevel(int level);

  // A place that is in use keeps its fighter and gives that.
  CloneBase& InitSlot(const DataUnitTier& unit, int level, bool asChampion = false);
  void RemoveOldUnit();

 protected:
  // Builds the fighter below this object and gives it its definition.
  virtual CloneBase& CreateClone(const DataUnitTier& unit) = 0;
  virtual void Unregister(CloneBase& clone) = 0;
};

// Draws a fighter's figure between the castle's parts of lower and of higher order.
void SortAmongCastleParts(CloneBase& fighter, int order);
