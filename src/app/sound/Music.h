#pragma once

#include "engine/sound/AudioSource.h"

// The piece of music that plays. It belongs to the game and not to a scene, so that none breaks off when a scene ends: every piece fades,
// and goes on later where it stopped.
class Music : public AudioSource {
 public:
  static constexpr float kVolume = 0.7f;

  // There always is one.
  static Music& Get();

  Music();

  // Fades out and in, also for the piece that is playing. No sound is silence until the next change.
  void ChangeTo(Sound piece);
  // Leaves the piece alone if it plays already, or is about to.
  void GoOnWith(Sound piece);
  // Makes room for a jingle; a change that comes meanwhile waits for its end.
  void StepBack();

 private:
  Routine ChangeSound(float fadeOutSeconds);
  Routine Fade(float goal, float duration);

  Sound piece_;
  double jingleEnd_ = 0;
  RoutineHandle change_;
};
