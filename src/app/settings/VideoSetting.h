#pragma once

#include "engine/core/Component.h"

class Toggle;
class UIChoice;

// The frame rate and the effects switch of the settings.
class VideoSetting : public Component {
 public:
  // What is stored for "as many as the display shows"; 0, 1 and 2 are 30, 60 and 120.
  static constexpr int kNoLimit = 99;

  // 30, 60, 120, no limit.
  Ref<UIChoice> fps;
  Ref<Toggle> vfx;

  // These store a choice and apply it.
  void ChangeLimitFPS(int limit);
  void ChangeEnableVFX(int enable);
  // These apply what is stored.
  void SetLimitFPS();
  void SetEnableVFX();

  void OnStart() override;
};
