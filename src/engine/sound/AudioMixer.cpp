#include "engine/sound/AudioMixer.h"

#include <cmath>
#include <map>

#include "engine/core/Engine.h"
#include "engine/sound/SoundDevice.h"

namespace {

std::map<std::string, float, std::less<>> levels;
bool muted = false;

void Refresh() {
  if (SoundDevice* device = SoundDevice::Current()) device->RefreshVolumes();
}

}  // namespace

void AudioMixer::SetDecibels(std::string_view group, float decibels) {
  if (levels.empty()) Engine::AtShutdown([] { levels.clear(); });
  levels[std::string(group)] = decibels > kSilence ? decibels : kSilence;
  Refresh();
}

void AudioMixer::SetMuted(bool isMuted) {
  muted = isMuted;
  Refresh();
}

float AudioMixer::Decibels(std::string_view group) {
  const auto found = levels.find(group);
  return found == levels.end() ? 0 : found->second;
}

float AudioMixer::Gain(std::string_view group) {
  const float decibels = Decibels(group);
  return !muted && decibels > kSilence ? std::pow(10.f, decibels / 20) : 0;
}
