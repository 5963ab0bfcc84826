#pragma once

#include <map>

#include "engine/core/Component.h"

class Slider;

// The two volume sliders of the settings.
class SoundSetting : public Component {
 public:
  Ref<Slider> musicSlider;
  Ref<Slider> sfxSlider;

  // Before the first sound, so that a player who has turned the music off does not hear the title's.
  static void ApplyStoredVolumes();

  void MusicValueChange(float value);
  void SfxValueChange(float value);

  void OnStart() override;
  void OnUpdate() override { StoreUnlessDragging(); }

 private:
  void Change(const char* group, float value);
  void StoreUnlessDragging();

  std::map<std::string_view, float> unstored_;
};
