#pragma once

#include "engine/core/Component.h"
#include "engine/sound/Sound.h"

// Something that sounds: one clip that it plays or loops, and any number of one-shots on top. It behaves the same without a sound
// device, only silently, and falls silent when it is switched off or destroyed.
class AudioSource : public Component {
 public:
  explicit AudioSource(std::string mixerGroup = {}) : group(std::move(mixerGroup)) {}

  // Raised for every sound that any source starts, heard or not, with its share of the source's volume.
  static inline Event<Sound, float> Played;

  const std::string group;
  Sound clip;
  bool loop = false;
  // A factor on the speed of what it starts from now on. Streamed music ignores it.
  float pitch = 1;

  // Starts `clip`, in place of all that the source was playing. Music goes on where it last stopped.
  void Play();
  // The same after some game time, unless it is stopped or played before.
  void PlayDelayed(float seconds);
  // The volume is a share of the source's.
  void PlayOneShot(Sound sound, float volume = 1);
  void Stop();

  // Real seconds since `clip` was started; 0 once it has been stopped.
  float PlaybackTime() const { return startedAt_ ? static_cast<float>(Time::RealNow() - *startedAt_) : 0; }

  // From 0 to 1; also for what is already playing.
  float Volume() const { return volume_; }
  void SetVolume(float volume);
  // From -1, the left ear only, to 1. Music stays in the middle.
  float Pan() const { return pan_; }
  void SetPan(float pan);

  void OnDisable() override { Stop(); }
  void OnDestroy() override { Stop(); }

 private:
  void Begin(Sound sound, bool looping, float volume = 1);

  std::optional<double> startedAt_;
  float volume_ = 1;
  float pan_ = 0;
};
