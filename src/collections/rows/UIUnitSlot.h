#pragma once

#include <string>

#include "collections/rows/UISlotbuttonUnitBase.h"

class CloneBase;
class DataUnitTier;
class SkillBTNControl;

// The place of one fighter on the castle: it builds the fighter when a unit is put there, and takes it out of the battle again. It knows
// nothing of what the player owns; that is its row's business.
class UIUnitSlot : public Component {
 public:
  int sort = 0;       // its index in the row
  int drawOrder = 0;  // among the castle's parts
  Ref<UISlotbuttonUnitBase> button;

  // While it is in use:
  const DataUnitTier* data = nullptr;
  std::string mainID;
  Ref<CloneBase> current;
  Ref<SkillBTNControl> mySkillBTN;
  bool isChampion = false;  // lent by the guild

  Event<> UnitPlaced, UnitRemoved;

  bool IsUse() const { return data != nullptr; }
  SlotType Type() const { return button->slotType; }

  // A place that is in use keeps its fighter and gives that.
  CloneBase& InitSlot(const DataUnitTier& unit, int level, bool asChampion = false);
  void RemoveOldUnit();

 protected:
  // Builds the fighter below this object and enters it in the player's side.
  virtual CloneBase& CreateClone(const DataUnitTier& unit, int level) = 0;
  virtual void Unregister(CloneBase& clone) = 0;
};
