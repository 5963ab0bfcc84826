#include "app/widgets/UIPanelSlide.h"

#include "engine/tween/Tween.h"

void UIPanelSlide::OnCreate() {
  startPos_ = myRect->object().localPosition.x;
  if (isDisable) return;
  isOpen_ = true;
  btn->onClick.Add(this, [this] { Slide(!isOpen_); });
}

void UIPanelSlide::Slide(bool open) {
  isOpen_ = open;
  imageBTN->localScale = {open ? 1.f : -1.f, 1};
  const float away = myRect->Size().x * percentHide / 100 * static_cast<float>(dir);
  Tween::StopAll(myRect->object());
  Tween::LocalMoveX(*myRect, startPos_ + (open ? 0 : away), 0.7f);
}
