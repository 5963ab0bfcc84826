#pragma once

#include <vector>

#include "engine/core/Component.h"

class UIPageCategoryBTN;

// The tabs of a window. Exactly one page shows; a window whose tabs only filter one list leaves the pages empty and listens.
class UITabs : public Component {
 public:
  std::vector<Ref<UIPageCategoryBTN>> buttons;
  std::vector<Ref<Object>> pages;
  // With the index, whether the player or code chose it.
  Event<int> Selected;

  int Current() const { return current_; }
  void Select(int index);
  // The same without the event.
  void Show(int index);

 private:
  int current_ = 0;
};
