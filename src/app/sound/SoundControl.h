#pragma once

#include <vector>

#include "engine/sound/AudioSource.h"

struct UISound {
  Sound click{"click"};
  Sound openPanel{"open-panel"};
  Sound closePanel{"close-panel"};
  Sound useCoin{"use-coin"};
  Sound useCrystal{"use-crystal"};
  Sound useOther{"use-other"};
  Sound accept{"accept"};
  Sound cancel{"cancel"};
  Sound refuse{"refuse"};
  Sound waveStart{"battle-start"};
  Sound castleUpgrade{"castle-upgrade"};
  Sound enhanceSuccess{"enhance-success"};
  Sound enhanceFail{"enhance-fail"};
};

struct BgMusicSound {
  Sound prepareSound{"music/castle"};
  Sound battleSound{"music/battle"};
};

// The two groups of the mixer; the player's volumes are stored under the same names.
inline constexpr char kMusicGroup[] = "Music";
inline constexpr char kEffectsGroup[] = "SFX";

// Plays every sound of the main scene. Twenty arrows that land together make one sound, since each clip keeps a gap between two plays;
// and the music never cuts, it fades. An empty clip is silence everywhere.
class SoundControl : public Component {
 public:
  static inline Ref<SoundControl> Instance;
  static constexpr float kMusicVolume = 0.7f;

  Ref<AudioSource> abilityAudioSource;
  Ref<AudioSource> uiAudioSource;
  Ref<AudioSource> musicAudioSource;
  UISound uiSound;
  BgMusicSound bgMusicSound;
  // Seconds between two plays of one clip.
  float waitTime = 0.08f;
  bool canPlayUISound = true;

  // A screen sound from wherever there may be no sound player: SoundControl::PlayUI(&UISound::accept).
  static void PlayUI(Sound UISound::*clip);

  void PlayAbilitySound(Sound audioClip);
  void PlayUISound(Sound audioClip);
  // A short tune, for which the music steps back.
  void PlayJingle(Sound audioClip);
  // Fades out and starts the clip from its beginning, even the one that is playing.
  void PlayBgMusicSound(Sound audioClip);

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  void PlayWithGap(AudioSource& source, Sound audioClip);
  Routine DuckMusic();
  Routine ChangeSound(Ref<AudioSource> audioSource, Sound audioClip, float duration);

  // By the clip's id: the real time after which it may play again.
  std::vector<double> soundWaits_;
  RoutineHandle musicChange_;
};

SoundControl& AddSoundControl(Object& parent);
