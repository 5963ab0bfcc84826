#include "engine/ui/Slider.h"

#include "engine/math/Numbers.h"

void Slider::SetValue(float value) {
  const float before = value_;
  SetValueSilently(value);
  if (value_ != before) onChanged.Raise(value_);
}

void Slider::SetValueSilently(float value) { value_ = std::max(min, std::min(max, value)); }

void Slider::Arrange() {
  const float share = InverseLerp(min, max, value_);
  if (fill) fill->fill = share;
  if (handle) {
    handle->anchor = Anchor::Left;
    handle->object().localPosition.x = share * Size().x;
  }
}

bool Slider::OnPress(Vec2 point) {
  OnPointerMove(point);
  return true;
}

void Slider::OnPointerMove(Vec2 point) {
  if (interactable) SetValue(Lerp(min, max, Clamp01(point.x / Size().x)));
}
