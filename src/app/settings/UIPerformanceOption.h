#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"

class Text;
class UIOptionCard;
class UpscaleSetting;

// The testers' window of the settings: a switch for each performance shortcut, the render scale and the frame rate.
class UIPerformanceOption : public UIPanelBase {
 public:
  // In the order of the shortcuts.
  std::vector<Ref<UIOptionCard>> optionCards;
  Ref<UpscaleSetting> upscale;
  Ref<Text> fpsTxt;

  void OnStart() override;
};

UIPerformanceOption& AddPerformanceOptions(Object& canvas);
