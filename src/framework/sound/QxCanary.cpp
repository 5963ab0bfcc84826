/*
 * Plays layered music, rendered pieces, ambience and sound effects. The layers get new clips bar
 * by bar from ExecuteNextBar, whatever their volume, so starting and stopping them is a matter of
 * fading. Rendered pieces alternate between two tracks, and the ambience has one of its own. The
 * stored preferences gate the calls that play or switch something, and the static methods reach
 * the shared state through Singleton, which creates the object at first use.
 */
#include "framework/sound/QxCanary.h"

#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "framework/time/QxTime.h"
#include "framework/values/QxDice.h"

namespace {

constexpr char kSoundKey[] = "tSound", kMusicKey[] = "tMusic";
constexpr float kLayerFadeSeconds = 5, kPieceFadeSeconds = 3;

Vec2 CameraPosition() { return Camera::Main ? Camera::Main->object().Position() : Vec2{}; }

}  // namespace

Sound WvSet::RandomClipForTrack(TrackType trackType) const {
  std::vector<Sound> candidates;
  for (const WvMiniClip& clip : clips)
    if (clip.track == trackType) candidates.push_back(clip.audioClip);
  // An empty Sound means that the set has nothing for this track; ExecuteNextBar then leaves the
  // track as it is.
  return candidates.empty() ? Sound() : QxDice::TrueRandomMemberOf(candidates);
}

QxCanary& QxCanary::Singleton() {
  // The result is not needed, because OnCreate stores the new object in instance_.
  if (!instance_)
    Scenes::Survivors().AddChild<QxCanary>("Canary", ReadJsonFile<CanarySetting>(Engine::Options().assetFolder / "Canary.json"));
  return *instance_;
}

void QxCanary::OnCreate() {
  // Must come first: Mute, further down, goes through Singleton, which would otherwise create a
  // second object.
  instance_ = this;
  for (size_t left = EnumValues<TrackType>().size(); left > 0; --left) tracks_.emplace_back(object());
  for (int left = 2; left > 0; --left) renderedTracks_.emplace_back(object());
  ambientTrack_.emplace(object());
  {
    const BuildScope building;
    soundEffectData_ = &object().Add<WvSoundData>();
    soundEffectData_->clips = setting_.clips;
    soundEffectData_->GameClips = setting_.GameClips;
  }
  // Needs the layers and the rendered tracks to exist. The layers start silent and are raised
  // later by StartMusic or SwitchTo.
  Mute();
  for (WvSet& set : setting_.sets)
    if (set.lengthInSeconds == 0) set.lengthInSeconds = setting_.defaultSetLength;
  if (setting_.sets.empty()) return;
  // This points into setting_.sets, so that vector must not grow or shrink afterwards.
  currentSet_ = &setting_.sets[QxDice::TrueRandomIndexOf(setting_.sets)];
  ExecuteNextBar();
}

void QxCanary::OnUpdate() {
  std::erase_if(fadeOutList_, [](AudioSource* source) {
    // Lowers the volume by the frame's time, so a source at 0.5 takes about half a second.
    if (source) source->SetVolume(source->Volume() - Time::Delta());
    return !source || source->Volume() == 0;
  });
}

// Without a stored value, music counts as enabled.
bool QxCanary::IsMusicEnabled() { return Preferences::GetInt(kMusicKey, 1) == 1; }

bool QxCanary::IsSoundEnabled() { return Preferences::GetInt(kSoundKey, 1) == 1; }

void QxCanary::EnableMusic() {
  Preferences::SetInt(kMusicKey, 1);
  StartMusic();
}

void QxCanary::DisableMusic() {
  Preferences::SetInt(kMusicKey, 0);
  Mute();
  // Mute does not touch the ambient track, so that one is stopped separately.
  Singleton().StopBGMusic();
}

void QxCanary::EnableSoundEffects() { Preferences::SetInt(kSoundKey, 1); }

void QxCanary::DisableSoundEffects() { Preferences::SetInt(kSoundKey, 0); }

void QxCanary::StartMusic() { Singleton().FadeLayersTo(1, kLayerFadeSeconds); }

// Fades the layers only; a rendered piece and the ambience play on.
void QxCanary::StopMusic() { Singleton().FadeLayersTo(0, kLayerFadeSeconds); }

void QxCanary::Mute() {
  QxCanary& canary = Singleton();
  canary.FadeLayersTo(0, 0);
  for (WvTrack& track : canary.renderedTracks_) track.SetVolumeTarget(0, 0);
  // Forgotten, so that PlayRenderedMusic does not take the same piece for one still playing.
  canary.currentRenderTrackId_.clear();
}

void QxCanary::FadeLayersTo(float volume, float seconds) {
  for (WvTrack& track : tracks_) track.SetVolumeTarget(volume, seconds);
}

void QxCanary::SwitchToCombat() { SwitchTo(0.3f, 1, 20); }

void QxCanary::SwitchToAmbience() { SwitchTo(1, 0, 8); }

// The first two numbers are the target volumes of the two layers, reached in the given seconds.
// Other layers keep theirs, while rendered pieces and ambience fade out over three.
void QxCanary::SwitchTo(float ruby, float obsidian, float seconds) {
  if (!IsMusicEnabled()) return;
  TrackOf(TrackType::Ruby).SetVolumeTarget(ruby, seconds);
  TrackOf(TrackType::Obsidian).SetVolumeTarget(obsidian, seconds);
  for (WvTrack& track : renderedTracks_) track.SetVolumeTarget(0, kPieceFadeSeconds);
  ambientTrack_->SetVolumeTarget(0, kPieceFadeSeconds);
  currentRenderTrackId_.clear();
}

const WvSet* QxCanary::SetOf(SetType type) const {
  const auto found = std::ranges::find(setting_.sets, type, &WvSet::type);
  return found == setting_.sets.end() ? nullptr : &*found;
}

void QxCanary::ExecuteNextBar() {
  if (!currentSet_) return;
  std::vector<const WvSet*> candidates;
  // Types without a set are passed over. If none is left, the current set plays again.
  for (const SetType type : currentSet_->canGoToAllSets ? EnumValues<SetType>() : currentSet_->setsToGoTo)
    if (const WvSet* set = SetOf(type)) candidates.push_back(set);
  if (!candidates.empty()) currentSet_ = QxDice::TrueRandomMemberOf(candidates);

  for (const TrackType type : EnumValues<TrackType>())
    if (const Sound clip = currentSet_->RandomClipForTrack(type)) TrackOf(type).SetAndPlayClip(clip, false);
  // Given anew at every bar, because the next set may have another length.
  QxTime::Add(TimeSpaceType::System, QX_METHOD(ExecuteNextBar), currentSet_->lengthInSeconds, 0);
}

void QxCanary::RecalibrateTimers() {
  // Measured on the first track: a set of 30 seconds that has played for 12 leaves 18 until the
  // next bar.
  const float remaining = currentSet_ ? currentSet_->lengthInSeconds - tracks_.front().CurrentAudioSource().PlaybackTime() : 0;
  if (remaining > 0) QxTime::Add(TimeSpaceType::System, QX_METHOD(ExecuteNextBar), remaining, 0);
}

Sound QxCanary::FindClip(std::string_view name) const {
  const auto found = std::ranges::find(setting_.renderedClips, name, ClipName);
  return found == setting_.renderedClips.end() ? Sound() : *found;
}

void QxCanary::PlayRenderedMusic(const std::string& trackName, float fadeIn, float fadeOut) {
  if (!IsMusicEnabled()) return;
  QxCanary& canary = Singleton();
  StopMusic();
  // The layers are already fading by now, even if the piece is the current one and goes on
  // undisturbed.
  if (std::exchange(canary.currentRenderTrackId_, trackName) == trackName) return;
  canary.RenderedTrack().FadeOut(fadeOut);
  // Flips between 0 and 1, so the old piece fades out on one track while the new one fades in on
  // the other.
  canary.currentRendered_ = 1 - canary.currentRendered_;
  // This track may still be fading out the piece before last.
  canary.RenderedTrack().StopAll();
  // For an unknown name the old piece still fades out, and nothing follows it.
  if (const Sound clip = canary.FindClip(trackName)) {
    canary.RenderedTrack().FadeIn(fadeIn, 0);
    canary.RenderedTrack().SetAndPlayClip(clip, true);
  }
}

void QxCanary::PlayMapMusic() {
  std::vector<std::string>& pieces = setting_.mapMusics;
  // A map piece that is already current is left to play instead of being replaced by another.
  if (!pieces.empty() && std::ranges::count(pieces, currentRenderTrackId_) == 0) PlayRenderedMusic(QxDice::TrueRandomMemberOf(pieces));
}

void QxCanary::PlayBGMusic(int zoneID) {
  // The preference is tested first, so a zone asked for while music is off is not recorded and can
  // start later.
  if (!IsMusicEnabled() || std::exchange(bgMusicId_, zoneID) == zoneID) return;
  const std::string name = fmt::format("BG_Z{}", zoneID);
  if (FindClip(name)) Log::Info("Play {}", name);
  PlayBGMusic(name);
}

// The last ambience would otherwise loop on, and a switch of the layers has left the track silent.
void QxCanary::PlayBGMusic(std::string_view ambientName) {
  const Sound clip = FindClip(ambientName);
  // An unknown name leaves the present ambience running.
  if (!IsMusicEnabled() || !clip) return;
  ambientTrack_->StopAll();
  ambientTrack_->SetVolumeTarget(1, 0);
  ambientTrack_->SetAndPlayClip(clip, true);
}

void QxCanary::StopBGMusic() {
  ambientTrack_->StopAll();
  // Reset, so that the same zone can start its music again.
  bgMusicId_ = -1;
}

AudioSource* QxCanary::PlaySoundGameClips(std::string_view soundEffect, bool randomPitch, std::optional<Vec2> position) {
  // Null while sounds are off, so callers must check. Without a position, the sound is placed at
  // the camera.
  return IsSoundEnabled() ? &Singleton().soundEffectData_->PlaySound(soundEffect, position.value_or(CameraPosition()), randomPitch)
                          : nullptr;
}

AudioSource* QxCanary::PlaySoundClips(std::string_view soundEffect, bool randomPitch) {
  return IsSoundEnabled() ? Singleton().soundEffectData_->PlaySoundById(soundEffect, CameraPosition(), randomPitch) : nullptr;
}

void QxCanary::FadeAudioOut(AudioSource& source) {
  // Only queues the source; OnUpdate lowers it frame by frame and drops it at volume 0 or once it
  // is gone.
  if (IsSoundEnabled()) Singleton().fadeOutList_.emplace_back(&source);
}
