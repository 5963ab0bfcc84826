#include "engine/ui/Slider.h"

#include "engine/math/Numbers.h"

void Slider::SetValue(float value) {
  const float before = value_;
  SetValueSilently(value);
  if (value_ != before) onChanged.Raise(value_);
}

void Slider::SetValueSilently(float value) { value_ = std::max(min, std::min(max, wholeNumbers ? std::round(value) : value)); }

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

Slider& AddSlider(Object& parent, std::string name, Box box, const SliderLook& look) {
  auto& slider = AddWidget<Slider>(parent, std::move(name), box);
  const Vec2 size = slider.Size();
  const float top = (size.y - look.trackHeight) / 2;
  AddImage(slider, look.track, {0, top, 0, look.trackHeight, Anchor::Stretch});
  slider.fill =
      &AddImage(slider, look.fill, {look.inset, top + look.inset, -look.inset, look.trackHeight - 2 * look.inset, Anchor::Stretch});
  slider.handle = &AddImage(slider, look.handle, {0, 0, size.y, size.y});
  return slider;
}
