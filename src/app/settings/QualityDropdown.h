#pragma once

#include "engine/core/Component.h"

class Slider;
class Text;
class UIChoice;

// Low, middle or high quality. The lower ones draw the world with fewer pixels.
class QualityDropdown : public Component {
 public:
  Ref<UIChoice> dropdown;

  void SetQuality(int entry);

  void OnStart() override;
};

// For testers: a further factor on the world's resolution. It is stored when the settings close.
class UpscaleSetting : public Component {
 public:
  static inline Ref<UpscaleSetting> Instance;

  Ref<Slider> slider;
  Ref<Text> valueText;

  float Scale() const { return scale_; }
  void SetScale(float scale);
  void SaveScale();

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  float scale_ = 1;
};
