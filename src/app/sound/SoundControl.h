#pragma once

#include <vector>

#include "engine/sound/AudioSource.h"

class Music;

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

// Plays every sound of a battle's scene. Twenty arrows that land together make one sound, since each clip keeps a gap between two plays.
// An empty clip is silence everywhere.
class SoundControl : public Component {
 public:
  static inline Ref<SoundControl> Instance;

  Ref<AudioSource> abilityAudioSource;
  Ref<AudioSource> uiAudioSource;
  Ref<Music> musicAudioSource;
  UISound uiSound;
  BgMusicSound bgMusicSound;
  // Seconds between two plays of one clip.
  float waitTime = 0.15f;
  bool canPlayUISound = true;

  // A screen sound from wherever there may be no sound player: SoundControl::PlayUI(&UISound::accept).
  static void PlayUI(Sound UISound::* clip);
  // The same for music, but a piece that is playing already just plays on.
  static void GoOnWithMusic(Sound BgMusicSound::* piece);

  void PlayAbilitySound(Sound audioClip);
  void PlayUISound(Sound audioClip);
  // A short tune, for which the music steps back.
  void PlayJingle(Sound audioClip);
  // Fades to the clip, even from the same one.
  void PlayBgMusicSound(Sound audioClip);
  // For a battle that is decided: what it was about is over, and its music must not come back.
  void EndMusic();

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  // The seconds since the clip was last played, or 0 if it must not be played yet.
  double TakeGap(Sound audioClip);

  // By the clip's id, in real time.
  std::vector<double> lastPlays_;
};

SoundControl& AddSoundControl(Object& parent);
