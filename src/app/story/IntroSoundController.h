#pragma once

#include "app/sound/Music.h"

// What is heard as the story's texts begin.
class IntroSoundController : public Component {
 public:
  Ref<AudioSource> audioSourceEffect;
  Ref<Music> audioSourceBg;

  void PlaySoundOnState(int page, int index);
  void SkipIntro();
};
