#include "app/widgets/UIPageCategoryBTN.h"

#include "app/widgets/ButtonDynamic.h"
#include "engine/ui/Button.h"

void UIPageCategoryBTN::SetAction(std::function<void()> action) {
  PushCurrentPageSet(false);
  myBtn->onClick.Clear();
  myBtn->onClick.Add(this, [this, action = std::move(action)] {
    if (!isCurrent_) action();
  });
}

void UIPageCategoryBTN::PushCurrentPageSet(bool isPush) {
  if (std::exchange(isCurrent_, isPush) != isPush) object().localPosition.x += isPush ? pushIntense : -pushIntense;
  if (const auto* button = object().Get<ButtonDynamic>(); button && button->edge) button->edge->SetVisible(isPush);
}
