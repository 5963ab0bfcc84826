#include "engine/sound/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include "engine/sound/AudioMixer.h"
#include "engine/sound/AudioSource.h"

namespace {

constexpr int kRate = 44100;
constexpr int kBufferFrames = 1024;
// Long enough that a sound which is cut off does not click.
constexpr int kFadeMilliseconds = 120;

int VolumeOf(const AudioSource& source, float share = 1) {
  return static_cast<int>(std::lround(MIX_MAX_VOLUME * source.Volume() * share * AudioMixer::Gain(source.group)));
}

// Now and then several blows land on one beat of the music. What would go over full scale is bent, so that no sound card cuts it off.
void BendPeaks(void* /*unused*/, Uint8* stream, int length) {
  constexpr float kLoud = 0.7f, kRoom = 0.19f;
  for (float& sample : std::span(reinterpret_cast<float*>(stream), length / sizeof(float)))
    if (const float excess = std::abs(sample) - kLoud; excess > 0)
      sample = std::copysign(kLoud + kRoom * std::tanh(excess / kRoom), sample);
}

Mix_Chunk* Resampled(const Mix_Chunk& chunk, float speed) {
  int rate = 0, channels = 0;
  Uint16 format = 0;
  Mix_QuerySpec(&rate, &format, &channels);
  const auto count = static_cast<Uint8>(channels);
  SDL_AudioCVT conversion;
  if (SDL_BuildAudioCVT(&conversion, format, count, static_cast<int>(static_cast<float>(rate) * speed), format, count, rate) < 0)
    return nullptr;
  conversion.len = static_cast<int>(chunk.alen);
  conversion.buf = static_cast<Uint8*>(SDL_malloc(size_t{chunk.alen} * conversion.len_mult));
  if (!conversion.buf) return nullptr;
  SDL_memcpy(conversion.buf, chunk.abuf, chunk.alen);
  Mix_Chunk* resampled = SDL_ConvertAudio(&conversion) == 0 ? Mix_QuickLoad_RAW(conversion.buf, conversion.len_cvt) : nullptr;
  if (resampled) {
    resampled->allocated = 1;
  } else {
    SDL_free(conversion.buf);
  }
  return resampled;
}

template <class T>
T* Load(auto& files, Sound sound, T* (*open)(const char*), void (*close)(T*)) {
  auto found = files.find(sound.Id());
  if (found == files.end()) {
    found = files.try_emplace(sound.Id(), open(sound.File().c_str()), close).first;
    if (!found->second) Log::Warning("The sound {} cannot be played: {}", sound.File(), Mix_GetError());
  }
  return found->second.get();
}

}  // namespace

SoundDevice::SoundDevice() {
  // Mixing in floats keeps a loud moment from being clipped channel by channel.
  if (Mix_OpenAudio(kRate, AUDIO_F32SYS, 2, kBufferFrames) != 0) {
    Log::Warning("No sound device ({}); the game will be silent.", Mix_GetError());
    return;
  }
  Mix_AllocateChannels(kChannels);
  Mix_SetPostMix(BendPeaks, nullptr);
  current_ = this;
}

SoundDevice::~SoundDevice() {
  if (current_ != this) return;
  current_ = nullptr;
  Mix_HaltChannel(-1);
  Mix_HaltMusic();
  pitchedChunks_.clear();
  chunks_.clear();
  pieces_.clear();
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SoundDevice::Play(const AudioSource& source, Sound sound, bool loop, float volume) {
  const int repeats = loop ? -1 : 0;
  if (sound.IsMusic()) {
    Mix_Music* piece = Load(pieces_, sound, Mix_LoadMUS, Mix_FreeMusic);
    if (!piece) return;
    // Playing would otherwise block until a fading piece has ended.
    Mix_HaltMusic();
    musicSource_ = &source;
    Mix_VolumeMusic(VolumeOf(source));
    Mix_FadeInMusicPos(piece, repeats, 0, std::max(Mix_GetMusicPosition(piece), 0.0));
    return;
  }
  Mix_Chunk* chunk = ChunkOf(sound, source.pitch);
  const int channel = Mix_GroupAvailable(-1);
  if (!chunk || channel < 0) return;
  voices_[channel] = {&source, volume};
  Adjust(channel);
  Mix_PlayChannel(channel, chunk, repeats);
}

// The mixer knows no pitch, so a sound is resampled once for each of a few steps.
Mix_Chunk* SoundDevice::ChunkOf(Sound sound, float pitch) {
  constexpr int kStepsPerUnit = 20;
  Mix_Chunk* plain = Load(chunks_, sound, Mix_LoadWAV, Mix_FreeChunk);
  const int step = static_cast<int>(std::lround(std::clamp(pitch, 0.25f, 4.f) * kStepsPerUnit));
  if (!plain || step == kStepsPerUnit) return plain;
  auto& pitched = pitchedChunks_.try_emplace({sound.Id(), step}, nullptr, Mix_FreeChunk).first->second;
  if (!pitched) pitched.reset(Resampled(*plain, static_cast<float>(step) / kStepsPerUnit));
  return pitched ? pitched.get() : plain;
}

void SoundDevice::Adjust(int channel) const {
  const auto level = [](float share) { return static_cast<Uint8>(std::lround(255 * std::min(share, 1.f))); };
  const auto& [source, volume] = voices_[channel];
  Mix_Volume(channel, VolumeOf(*source, volume));
  Mix_SetPanning(channel, level(1 - source->Pan()), level(1 + source->Pan()));
}

void SoundDevice::Stop(const AudioSource& source) {
  for (int channel = 0; channel < kChannels; ++channel) {
    if (voices_[channel].source != &source) continue;
    voices_[channel].source = nullptr;
    // A channel without volume refuses to fade.
    if (Mix_FadeOutChannel(channel, kFadeMilliseconds) == 0) Mix_HaltChannel(channel);
  }
  if (musicSource_ == &source) {
    musicSource_ = nullptr;
    Mix_FadeOutMusic(kFadeMilliseconds);
  }
}

void SoundDevice::RefreshVolumes() {
  for (int channel = 0; channel < kChannels; ++channel)
    if (voices_[channel].source) Adjust(channel);
  if (musicSource_) Mix_VolumeMusic(VolumeOf(*musicSource_));
}
