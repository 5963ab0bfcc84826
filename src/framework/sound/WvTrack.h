#pragma once

#include <array>

#include "engine/data/Enum.h"
#include "engine/sound/AudioSource.h"
#include "framework/core/Delegates.h"

ENUM(TrackType, Ruby, Topaz, Emerald, Sapphire, Ivory, Obsidian);

// One voice of the music. It has two sources and uses them in turn, so that a clip rings out while the next begins.
class WvTrack : public Tracked {
 public:
  explicit WvTrack(Object& host);
  WvTrack(const WvTrack&) = delete;

  AudioSource& CurrentAudioSource() const { return *sources_[current_]; }
  float Volume() const { return CurrentAudioSource().Volume(); }
  void SetVolume(float volume);
  void SetPan(float pan);

  void SetClip(Sound clip, bool loop);
  void SetAndPlayClip(Sound clip, bool loop, float delay = 0);
  void Play() { CurrentAudioSource().Play(); }
  void StopAll();

  // Replaces the change that is running. Without time it happens at once, and the callback is not run.
  void SetVolumeTarget(float volumeTarget, float timeToChange, Qx::VoidDelegate onChangeComplete = {});
  void FadeIn(float time, float startVolume);
  void FadeOut(float time) { SetVolumeTarget(0, time, QX_METHOD(StopAll)); }

 private:
  void ChangeVolume();
  void EndChange();

  std::array<Ref<AudioSource>, 2> sources_;
  size_t current_ = 0;
  float volumeTarget_ = 1;
  float volumeChangePerSecond_ = 0;
  Qx::VoidDelegate onChangeComplete_;
};
