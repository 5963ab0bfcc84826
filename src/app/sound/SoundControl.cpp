#include "app/sound/SoundControl.h"

#include "app/scenes/GameStartControl.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kFadeSeconds = 0.75f;

// In real time, so that a pause does not leave the music half faded.
Routine Fade(Ref<AudioSource> source, float goal, float duration) {
  const float start = source->Volume();
  for (float elapsed = 0; elapsed < duration;) {
    co_await NextFrame();
    elapsed += Time::RealDelta();
    source->SetVolume(Lerp(start, goal, Clamp01(elapsed / duration)));
  }
}

}  // namespace

void SoundControl::OnStart() {
  if (IsIntroComplete()) PlayBgMusicSound(bgMusicSound.prepareSound);
}

void SoundControl::PlayUI(Sound UISound::*clip) {
  if (Instance) Instance->PlayUISound(Instance->uiSound.*clip);
}

void SoundControl::PlayAbilitySound(Sound audioClip) { PlayWithGap(*abilityAudioSource, audioClip); }

void SoundControl::PlayUISound(Sound audioClip) {
  if (canPlayUISound) PlayWithGap(*uiAudioSource, audioClip);
}

// The gap is for the ear, so it is kept in real time: buttons still click in a pause, and a fast battle is no louder than a slow one.
void SoundControl::PlayWithGap(AudioSource& source, Sound audioClip) {
  if (!audioClip) return;
  if (audioClip.Id() >= std::ssize(soundWaits_)) soundWaits_.resize(audioClip.Id() + 1, -1);
  double& wait = soundWaits_[audioClip.Id()];
  if (wait >= Time::RealNow()) return;
  wait = Time::RealNow() + waitTime;
  source.PlayOneShot(audioClip);
}

void SoundControl::PlayJingle(Sound audioClip) {
  if (!audioClip || !canPlayUISound) return;
  PlayUISound(audioClip);
  if (!musicChange_) musicChange_ = StartRoutine(DuckMusic());
}

Routine SoundControl::DuckMusic() {
  constexpr float kDucked = 0.08f, kDipSeconds = 0.15f, kJingleSeconds = 2.5f;
  co_await Fade(musicAudioSource, kDucked, kDipSeconds);
  co_await RealSeconds(kJingleSeconds);
  co_await Fade(musicAudioSource, kMusicVolume, kFadeSeconds);
}

void SoundControl::PlayBgMusicSound(Sound audioClip) {
  if (!audioClip) return;
  musicChange_.Stop();
  musicChange_ = StartRoutine(ChangeSound(musicAudioSource, audioClip, kFadeSeconds));
}

Routine SoundControl::ChangeSound(Ref<AudioSource> audioSource, Sound audioClip, float duration) {
  co_await Fade(audioSource, 0, duration);
  audioSource->clip = audioClip;
  audioSource->Play();
  co_await Fade(audioSource, kMusicVolume, duration);
}

SoundControl& AddSoundControl(Object& parent) {
  const BuildScope building;
  auto& control = parent.AddChild<SoundControl>("Sound");
  control.abilityAudioSource = &control.object().Add<AudioSource>(kEffectsGroup);
  control.uiAudioSource = &control.object().Add<AudioSource>(kEffectsGroup);
  control.musicAudioSource = &control.object().Add<AudioSource>(kMusicGroup);
  control.musicAudioSource->loop = true;
  return control;
}
