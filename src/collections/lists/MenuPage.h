#pragma once

#include "engine/core/Component.h"

// What stands beside the list in the collection window and tells about the chosen card. The window shows one page at a time.
class MenuPage : public Component {
 public:
  // The window has closed, or turned to another page.
  virtual void ClearDetail() { object().SetActive(false); }
  // The back key comes here first. False when the page has nothing to take back, and the window may close.
  virtual bool StepBack() { return false; }
};

// Where a page's pieces stand in the window, so that all pages look alike.
namespace PageLayout {

inline constexpr Vec2 kStage{658, 44};
inline constexpr float kFactsLeft = 1076, kFactsWidth = 620;

}  // namespace PageLayout
