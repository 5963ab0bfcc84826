#pragma once

#include "engine/ui/Image.h"

// A number chosen by dragging sideways. The widget is the area that can be touched and the way that the handle's pivot travels.
class Slider : public Widget {
 public:
  Slider() { blocksPointer = true; }

  // Only when the value changes, by the player or from code.
  Event<float> onChanged;
  float min = 0;
  float max = 1;
  bool interactable = true;
  // Children that show the value; both may be missing.
  Ref<Image> fill;
  Ref<Widget> handle;

  float Value() const { return value_; }
  void SetValue(float value);
  void SetValueSilently(float value);

  void Arrange() override;
  bool OnPress(Vec2 point) override;
  void OnPointerMove(Vec2 point) override;
  bool OnDragBegin(Vec2, Vec2) override { return interactable; }

 private:
  float value_ = 0;
};
