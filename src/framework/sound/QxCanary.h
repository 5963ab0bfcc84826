#pragma once

#include <deque>
#include <optional>

#include "framework/sound/WvSoundData.h"
#include "framework/sound/WvTrack.h"

ENUM(SetType, Set1, Set2, Set3, Set4, Set5, Set6, Set7, Set8, Set9, Set10, Set11, Set12);

// A bar of the layered music: the clips that each track may play in it, and the sets that may follow.
struct WvSet {
  struct WvMiniClip {
    TrackType track = TrackType::Ruby;
    Sound audioClip;
    FIELDS(track, audioClip);
  };

  std::string name;
  SetType type = SetType::Set1;
  std::vector<SetType> setsToGoTo;
  bool canGoToAllSets = false;
  // 0 takes the default.
  float lengthInSeconds = 0;
  std::vector<WvMiniClip> clips;
  FIELDS(name, type, setsToGoTo, canGoToAllSets, lengthInSeconds, clips);

  // No sound if it has none for that track.
  Sound RandomClipForTrack(TrackType trackType) const;
};

// What assets/Canary.json holds.
struct CanarySetting {
  std::vector<WvSet> sets;
  float defaultSetLength = 25.6f;
  std::vector<std::string> mapMusics{"Overworld1", "Overworld2"};
  // Whole pieces and ambiences. They overlap, so none may be streamed.
  std::vector<Sound> renderedClips;
  std::vector<WvSoundData::WvSoundEffectClip> clips;
  std::vector<Sound> GameClips;
  FIELDS(sets, defaultSetLength, mapMusics, renderedClips, clips, GameClips);
};

// Music in six layers that moves from set to set at every bar, and starts muted; beside it whole pieces, a zone's ambience, and effects.
class QxCanary : public Component {
 public:
  static QxCanary& Singleton();

  explicit QxCanary(CanarySetting setting) : setting_(std::move(setting)) {}

  // --- The two stored switches

  static bool IsMusicEnabled();
  static bool IsSoundEnabled();
  static void EnableMusic();
  static void DisableMusic();
  static void EnableSoundEffects();
  static void DisableSoundEffects();

  // --- The layers

  static void StartMusic();
  static void StopMusic();
  // At once, and the whole pieces too.
  static void Mute();
  void SwitchToCombat();
  void SwitchToAmbience();
  void ExecuteNextBar();
  // Lets the bar end when the first track's clip does.
  void RecalibrateTimers();

  WvTrack& TrackOf(TrackType type) { return tracks_.at(static_cast<size_t>(type)); }
  const WvSet* SetOf(SetType type) const;
  const WvSet* currentSet() const { return currentSet_; }

  // --- Whole pieces and ambiences

  static void PlayRenderedMusic(const std::string& trackName, float fadeIn, float fadeOut);
  static void PlayRenderedMusic(const std::string& trackName) { PlayRenderedMusic(trackName, 3, 3); }
  // At full volume at once.
  static void PlayRenderedMusic(const std::string& trackName, float fadeOut) { PlayRenderedMusic(trackName, 0, fadeOut); }
  void PlayMapMusic();
  void PlayBGMusic(int zoneID);
  void PlayBGMusic(std::string_view ambientName);
  void StopBGMusic();
  WvTrack& RenderedTrack() { return renderedTracks_[currentRendered_]; }
  const std::string& currentRenderTrackId() const { return currentRenderTrackId_; }

  // --- Effects. Without a position they sound where the camera is; while they are switched off these give null.

  static AudioSource* PlaySoundGameClips(std::string_view soundEffect, bool randomPitch, std::optional<Vec2> position = {});
  static AudioSource* PlaySoundClips(std::string_view soundEffect, bool randomPitch);
  // Within a second.
  static void FadeAudioOut(AudioSource& source);

  void OnCreate() override;
  void OnUpdate() override;

 private:
  void SwitchTo(float ruby, float obsidian, float seconds);
  void FadeLayersTo(float volume, float seconds);
  Sound FindClip(std::string_view name) const;

  static inline Ref<QxCanary> instance_;
  CanarySetting setting_;
  const WvSet* currentSet_ = nullptr;
  std::deque<WvTrack> tracks_, renderedTracks_;
  size_t currentRendered_ = 0;
  std::optional<WvTrack> ambientTrack_;
  std::string currentRenderTrackId_;
  int bgMusicId_ = -1;
  Ref<WvSoundData> soundEffectData_;
  std::vector<Ref<AudioSource>> fadeOutList_;
};
