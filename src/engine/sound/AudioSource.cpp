#include "engine/sound/AudioSource.h"

#include "engine/math/Numbers.h"
#include "engine/sound/SoundDevice.h"

void AudioSource::Play() {
  Stop();
  Begin(clip, loop);
}

void AudioSource::PlayOneShot(Sound sound) { Begin(sound, false); }

void AudioSource::Stop() {
  if (SoundDevice* device = SoundDevice::Current()) device->Stop(*this);
}

void AudioSource::SetVolume(float volume) {
  volume_ = Clamp01(volume);
  if (SoundDevice* device = SoundDevice::Current()) device->RefreshVolumes();
}

void AudioSource::Begin(Sound sound, bool looping) {
  if (!sound) return;
  Played.Raise(sound);
  if (SoundDevice* device = SoundDevice::Current()) device->Play(*this, sound, looping);
}
