#pragma once

#include "engine/core/Component.h"

class Button;

// A tab. The current one stands out by `pushIntense`, shows its button's edge, and ignores clicks.
class UIPageCategoryBTN : public Component {
 public:
  Ref<Button> myBtn;
  float pushIntense = -70;

  // Replaces the click actions, and makes the tab not current.
  void SetAction(std::function<void()> action);
  void PushCurrentPageSet(bool isPush);

 private:
  bool isCurrent_ = false;
};
