#include "framework/sound/WvSoundData.h"

#include "engine/draw/Camera.h"
#include "engine/math/Random.h"

namespace {

// How far an effect at the edge of the view leans to that ear.
constexpr float kSpatialBlend = 0.5f;

float PanAt(Vec2 position) {
  if (!Camera::Main) return 0;
  return kSpatialBlend * std::clamp(2 * Camera::Main->ViewportPoint(position).x - 1, -1.f, 1.f);
}

}  // namespace

std::string_view ClipName(Sound clip) { return std::string_view(clip.Name()).substr(clip.Name().rfind('/') + 1); }

void WvSoundData::OnCreate() {
  for (size_t i = 0; i < audioSources_.size(); ++i)
    audioSources_[i] = &object().AddChild<AudioSource>(fmt::format("Sound Effect Source {}", i));
  for (const WvSoundEffectClip& group : clips)
    if (&*std::ranges::find(clips, group.name, &WvSoundEffectClip::name) != &group)
      Log::Error("two groups of sounds are named {}", group.name);
}

AudioSource& WvSoundData::PlaySound(std::string_view soundName, Vec2 position, bool randomPitch) {
  const auto clip = std::ranges::find(GameClips, soundName, ClipName);
  return PlayOnNextSource(clip == GameClips.end() ? Sound() : *clip, position, randomPitch);
}

AudioSource* WvSoundData::PlaySoundById(std::string_view soundName, Vec2 position, bool randomPitch) {
  const auto group = std::ranges::find(clips, soundName, &WvSoundEffectClip::name);
  if (group == clips.end() || group->audioClip.empty() || std::exchange(group->playedInFrame, Time::Frame()) == Time::Frame())
    return nullptr;
  return &PlayOnNextSource(group->audioClip[group->currentIndex++ % group->audioClip.size()], position, randomPitch);
}

AudioSource& WvSoundData::PlayOnNextSource(Sound clip, Vec2 position, bool randomPitch) {
  AudioSource& source = *audioSources_[currentSourceIndex_++ % audioSources_.size()];
  source.clip = clip;
  source.pitch = randomPitch ? Random::Effects().Range(0.75f, 1.25f) : 1;
  source.object().SetPosition(position);
  source.SetPan(PanAt(position));
  source.SetVolume(1);
  source.Play();
  return source;
}
