#pragma once

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

// A bar that shows a whole amount, with the number on it if it has a label.
class UISliderBase : public Component {
 public:
  Ref<Slider> slider;
  Ref<Text> text;

  // Starts full.
  void Init(int max) {
    SetNewMax(max);
    UpdateValue(max);
  }
  void SetNewMax(int max) { slider->max = static_cast<float>(max); }
  void UpdateValue(int current) {
    slider->SetValue(static_cast<float>(current));
    if (text) text->text = std::to_string(current);
  }
};
