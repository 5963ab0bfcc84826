#pragma once

#include <string>

#include "engine/core/Component.h"

class IUnitLock;
class Text;
class UIMenuBase;

// In a word or two, what opens it.
std::string LockHint(const IUnitLock& unitLock);

// Lies over the card of something that the player cannot have yet, and turns a tap on it into the question how to open it.
class UIFilterLock : public Component {
 public:
  Ref<Text> hint;

  // Call once the card has its own action.
  void InitSet(UIMenuBase& menuBase, const IUnitLock& unitLock, const std::string& head);
  bool IsLocked() const { return object().IsActive(); }
};

// Hidden, for a card of 176 x 232.
UIFilterLock& AddFilterLock(Object& card);
