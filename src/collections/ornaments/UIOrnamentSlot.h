#pragma once

#include "collections/rows/UISlotbuttonUnitBase.h"

class DataPurchasable;

// A banner or a flag as it hangs on the castle.
class Ornament {
 public:
  virtual ~Ornament() = default;

  // Both come at once; the object itself only goes at the end of the frame.
  virtual void Hang(const DataPurchasable& data, int drawOrder) = 0;
  virtual void TakeDown() = 0;
};

// The place of one banner or flag. It knows nothing of what the player owns; that is its row's business.
class UIOrnamentSlot : public Component {
 public:
  int sort = 0;       // its index in the row
  int drawOrder = 0;  // among the castle's parts
  Ref<UISlotbuttonUnitBase> button;

  // While it is in use:
  const DataPurchasable* data = nullptr;
  Ref<Object> current;

  bool IsUse() const { return data != nullptr; }
  // `body` is a new child of this place, with an Ornament on it.
  void InitUnitSlot(const DataPurchasable& definition, Object& body);
  void RemoveOldUnit();
};
