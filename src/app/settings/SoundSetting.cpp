#include "app/settings/SoundSetting.h"

#include "app/sound/SoundControl.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "engine/math/Numbers.h"
#include "engine/sound/AudioMixer.h"
#include "engine/ui/Slider.h"

namespace {

float Stored(const char* group) { return Clamp01(Preferences::GetFloat(group, 1)); }

void Apply(const char* group, float value) { AudioMixer::SetDecibels(group, 30 * std::log10(value)); }

}  // namespace

void SoundSetting::ApplyStoredVolumes() {
  for (const char* group : {kMusicGroup, kEffectsGroup}) Apply(group, Stored(group));
}

void SoundSetting::OnStart() {
  musicSlider->SetValueSilently(Stored(kMusicGroup));
  sfxSlider->SetValueSilently(Stored(kEffectsGroup));
  musicSlider->onChanged.Add(this, &SoundSetting::MusicValueChange);
  sfxSlider->onChanged.Add(this, &SoundSetting::SfxValueChange);
}

void SoundSetting::Change(const char* group, float value) {
  Apply(group, value);
  unstored_[group] = value;
  StoreUnlessDragging();
}

// Storing waits for the disk, and doing that in every frame of a drag would make the slider stutter.
void SoundSetting::StoreUnlessDragging() {
  if (unstored_.empty() || Input::PointerHeld()) return;
  for (const auto& [group, value] : std::exchange(unstored_, {})) Preferences::SetFloat(group, value);
}

void SoundSetting::MusicValueChange(float value) { Change(kMusicGroup, value); }

void SoundSetting::SfxValueChange(float value) {
  Change(kEffectsGroup, value);
  // So that the player hears what they are setting.
  SoundControl::PlayUI(&UISound::click);
}
