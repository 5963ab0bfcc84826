#pragma once

#include "engine/sound/AudioSource.h"

// What is heard as the story's texts begin.
class IntroSoundController : public Component {
 public:
  Ref<AudioSource> audioSourceEffect;
  Ref<AudioSource> audioSourceBg;

  void PlaySoundOnState(int page, int index);
  void SkipIntro();
};
