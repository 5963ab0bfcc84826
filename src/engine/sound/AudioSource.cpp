#include "engine/sound/AudioSource.h"

#include "engine/math/Numbers.h"
#include "engine/sound/SoundDevice.h"

void AudioSource::Play() {
  Stop();
  startedAt_ = Time::RealNow();
  Begin(clip, loop);
}

void AudioSource::PlayDelayed(float seconds) {
  Stop();
  After(seconds, [this] { Play(); });
}

void AudioSource::PlayOneShot(Sound sound, float volume) { Begin(sound, false, volume); }

void AudioSource::Stop() {
  startedAt_.reset();
  CancelDelayedCalls();
  if (SoundDevice* device = SoundDevice::Current()) device->Stop(*this);
}

void AudioSource::SetPan(float pan) {
  pan_ = std::clamp(pan, -1.f, 1.f);
  if (SoundDevice* device = SoundDevice::Current()) device->RefreshVolumes();
}

void AudioSource::SetVolume(float volume) {
  volume_ = Clamp01(volume);
  if (SoundDevice* device = SoundDevice::Current()) device->RefreshVolumes();
}

void AudioSource::Begin(Sound sound, bool looping, float volume) {
  if (!sound) return;
  Played.Raise(sound, volume);
  if (SoundDevice* device = SoundDevice::Current()) device->Play(*this, sound, looping, volume);
}
