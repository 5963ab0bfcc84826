#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/sound/AudioSource.h"

// A clip is asked for by its name without the folders.
std::string_view ClipName(Sound clip);

// Sound effects, on a ring of sources: the 36th takes the oldest over.
class WvSoundData : public Component {
 public:
  // Its clips take turns, and it plays at most once in a frame.
  struct WvSoundEffectClip {
    std::string name;
    std::vector<Sound> audioClip;
    FIELDS(name, audioClip);

    size_t currentIndex = 0;
    int64_t playedInFrame = -1;
  };

  std::vector<WvSoundEffectClip> clips;
  std::vector<Sound> GameClips;

  void OnCreate() override;

  // An unknown name takes a source too, and is silent.
  AudioSource& PlaySound(std::string_view soundName, Vec2 position, bool randomPitch);
  AudioSource* PlaySoundById(std::string_view soundName, Vec2 position, bool randomPitch);

 private:
  AudioSource& PlayOnNextSource(Sound clip, Vec2 position, bool randomPitch);

  std::array<Ref<AudioSource>, 35> audioSources_;
  size_t currentSourceIndex_ = 0;
};
