#include "app/sound/Music.h"

#include "app/sound/SoundControl.h"
#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kFadeSeconds = 0.75f, kDipSeconds = 0.15f;
// By then the longest jingle is ringing out.
constexpr float kJingleSeconds = 2.25f;

Ref<Music> instance;

}  // namespace

Music& Music::Get() {
  if (!instance) instance = &Scenes::Survivors().AddChild<Music>("Music");
  return *instance;
}

Music::Music() : AudioSource(kMusicGroup) {
  loop = true;
  SetVolume(0);
}

void Music::ChangeTo(Sound piece) {
  piece_ = piece;
  change_.Stop();
  change_ = StartRoutine(ChangeSound(kFadeSeconds));
}

void Music::GoOnWith(Sound piece) {
  if (piece != piece_) ChangeTo(piece);
}

void Music::StepBack() {
  jingleEnd_ = Time::RealNow() + kJingleSeconds;
  change_.Stop();
  change_ = StartRoutine(ChangeSound(kDipSeconds));
}

Routine Music::ChangeSound(float fadeOutSeconds) {
  co_await Fade(0, fadeOutSeconds);
  Stop();
  while (Time::RealNow() < jingleEnd_) co_await NextFrame();
  if (!piece_) co_return;
  // The game opens with its first piece, not with a fade.
  if (!std::exchange(clip, piece_)) SetVolume(kVolume);
  Play();
  co_await Fade(kVolume, kFadeSeconds);
}

// In real time, so that a pause does not leave the music half faded.
Routine Music::Fade(float goal, float duration) {
  const float start = Volume();
  if (start == goal) co_return;
  for (float elapsed = 0; elapsed < duration;) {
    co_await NextFrame();
    elapsed += Time::RealDelta();
    SetVolume(Lerp(start, goal, Clamp01(elapsed / duration)));
  }
}
