#include "app/sound/SoundControl.h"

#include "app/scenes/GameStartControl.h"
#include "app/sound/Music.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"

namespace {

// Seconds. A clip that has rested for so long is heard in full.
constexpr double kRest = 1;
constexpr float kLowest = 0.92f, kHighest = 1.08f;

}  // namespace

void SoundControl::OnStart() {
  if (IsIntroComplete()) GoOnWithMusic(&BgMusicSound::prepareSound);
}

void SoundControl::PlayUI(Sound UISound::* clip) {
  if (Instance) Instance->PlayUISound(Instance->uiSound.*clip);
}

void SoundControl::GoOnWithMusic(Sound BgMusicSound::* piece) {
  if (Instance) Instance->musicAudioSource->GoOnWith(Instance->bgMusicSound.*piece);
}

// However many arrows fly, and however fast the battle, a clip that comes again and again adds up to no more than one that comes once in
// a while: so what is rare stands out. And no two hits are quite alike.
void SoundControl::PlayAbilitySound(Sound audioClip) {
  const double rest = TakeGap(audioClip);
  if (rest <= 0) return;
  const bool isRepeated = rest < kRest;
  abilityAudioSource->pitch = isRepeated ? Random::Effects().Range(kLowest, kHighest) : 1;
  abilityAudioSource->PlayOneShot(audioClip, isRepeated ? static_cast<float>(std::sqrt(rest / kRest)) : 1);
}

void SoundControl::PlayUISound(Sound audioClip) {
  if (canPlayUISound && TakeGap(audioClip) > 0) uiAudioSource->PlayOneShot(audioClip);
}

// The gap is for the ear, so it is kept in real time: buttons still click in a pause.
double SoundControl::TakeGap(Sound audioClip) {
  if (!audioClip) return 0;
  if (audioClip.Id() >= std::ssize(lastPlays_)) lastPlays_.resize(audioClip.Id() + 1, -INFINITY);
  double& last = lastPlays_[audioClip.Id()];
  const double rest = Time::RealNow() - last;
  if (rest <= waitTime) return 0;
  last = Time::RealNow();
  return rest;
}

void SoundControl::PlayJingle(Sound audioClip) {
  if (!audioClip || !canPlayUISound) return;
  PlayUISound(audioClip);
  musicAudioSource->StepBack();
}

void SoundControl::PlayBgMusicSound(Sound audioClip) {
  if (audioClip) musicAudioSource->ChangeTo(audioClip);
}

void SoundControl::EndMusic() { musicAudioSource->ChangeTo({}); }

SoundControl& AddSoundControl(Object& parent) {
  const BuildScope building;
  auto& control = parent.AddChild<SoundControl>("Sound");
  control.abilityAudioSource = &control.object().Add<AudioSource>(kEffectsGroup);
  control.uiAudioSource = &control.object().Add<AudioSource>(kEffectsGroup);
  control.musicAudioSource = &Music::Get();
  return control;
}
