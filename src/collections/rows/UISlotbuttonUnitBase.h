#pragma once

#include "engine/core/Component.h"

enum class SlotType {
  Normal,   // opened by the castle level
  Extra,    // opened and closed by town buildings and tower skills
  Spacial,  // one of a kind in its row
};

// One place of a castle row as the player sees and taps it. A closed place has at most a shutter; an open one has its floor and, while
// it is empty and no battle is on, a plus sign.
class UISlotbuttonUnitBase : public Component {
 public:
  int buttonIndex = 0;
  SlotType slotType = SlotType::Normal;
  int shutterLevel = 0;                             // from this castle level on there is a recess to shut
  Ref<Object> floor, shutter, plusSign, touchArea;  // the first two only where the place has them

  Event<int> Tapped;

  void OnCreate() override { Refresh(); }
  void OnStart() override;

  bool IsUnlocked() const { return isUnlocked_; }
  void SetUnlocked(bool isUnlocked);
  bool IsFree() const { return isUnlocked_ && !isOccupied_; }
  void SetOccupied(bool isOccupied);
  void SetCastleLevel(int level);

  // Is the castle what the player is looking at, with nothing open in front of it?
  static bool IsOpen();
  void Tap();

 private:
  void SetInBattle(bool isInBattle);
  void Refresh();

  bool isUnlocked_ = false;
  bool isOccupied_ = false;
  bool isInBattle_ = false;
  int castleLevel_ = 0;
};
