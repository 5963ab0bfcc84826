#include <SDL.h>
#include <SDL_mixer.h>

#include <cstdlib>

#include "engine/data/Files.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundDevice.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class SoundTest : public EngineTest {
 protected:
  ~SoundTest() override { unsetenv("SDL_AUDIODRIVER"); }

  enum class Ears { Both, Left };

  // The loudest sample that reaches the loudspeaker, which is a file here.
  float PeakOf(const std::function<void()>& action, Ears ears = Ears::Both) {
    const std::filesystem::path file = TempFolder() / "heard.raw";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1);
    {
      const SoundDevice device;
      action();
      constexpr size_t kOneSecond = 44100 * 2 * sizeof(float);
      for (const size_t end = file_size(file) + kOneSecond; file_size(file) < end;) SDL_Delay(1);
    }
    const std::string bytes = ReadFile(file).value();
    float peak = 0;
    const std::span samples(reinterpret_cast<const float*>(bytes.data()), bytes.size() / sizeof(float));
    for (size_t i = 0; i < samples.size(); i += ears == Ears::Left ? 2 : 1) peak = std::max(peak, std::abs(samples[i]));
    return peak;
  }

  AudioSource& source_ = Root().AddChild<AudioSource>("Source", "Group");
};

TEST_F(SoundTest, WhatIsHeardFollowsTheSourceAndItsMixerGroup) {
  const auto bang = [&] { source_.PlayOneShot(Sound("explosion")); };
  const float full = PeakOf(bang);
  EXPECT_GT(full, 0.1f);

  source_.SetVolume(0.5f);
  AudioMixer::SetDecibels("Group", -6.02f);
  AudioMixer::SetDecibels("Another group", -40);
  EXPECT_NEAR(PeakOf(bang), full / 4, 0.005f);

  AudioMixer::SetMuted(true);
  EXPECT_EQ(PeakOf(bang), 0);
  AudioMixer::SetMuted(false);
  AudioMixer::SetDecibels("Group", -INFINITY);
  EXPECT_EQ(PeakOf(bang), 0);
}

TEST_F(SoundTest, ManyBlowsAtOnceAreNotCutOff) {
  const float peak = PeakOf([&] {
    for (int i = 0; i < 10; ++i) source_.PlayOneShot(Sound("explosion"));
  });
  EXPECT_THAT(peak, testing::AllOf(testing::Gt(0.8f), testing::Lt(0.9f)));
}

TEST_F(SoundTest, MusicIsStreamedAndAMissingSoundIsReportedOnce) {
  source_.clip = Sound("music/castle");
  const float peak = PeakOf([&] {
    source_.Play();
    for (int i = 0; i < 2; ++i) source_.PlayOneShot(Sound("no-such-sound"));
  });
  EXPECT_GT(peak, 0.05f);
  EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("no-such-sound.ogg")));
}

TEST_F(SoundTest, MusicGoesOnWhereItStopped) {
  constexpr double kSecond = 1;
  PeakOf([&] {
    const auto play = [&](const char* piece) {
      source_.clip = Sound(piece);
      source_.Play();
    };
    play("music/castle");
    while (Mix_GetMusicPosition(nullptr) < kSecond) SDL_Delay(1);
    play("music/battle");
    EXPECT_LT(Mix_GetMusicPosition(nullptr), kSecond);
    play("music/castle");
    EXPECT_GE(Mix_GetMusicPosition(nullptr), kSecond);
  });
}

TEST_F(SoundTest, ADelayedSoundComesLaterAndFromItsSide) {
  source_.clip = Sound("explosion");
  source_.SetPan(1);
  const auto after = [&](float seconds) { return [&, seconds] { source_.PlayDelayed(1), RunSeconds(seconds); }; };
  EXPECT_EQ(PeakOf(after(0.9f)), 0);
  EXPECT_GT(PeakOf(after(1.1f)), 0.1f);
  EXPECT_EQ(PeakOf(after(1.1f), Ears::Left), 0);
}

TEST_F(SoundTest, WithoutADeviceTheGameIsSilentAndSaysSo) {
  setenv("SDL_AUDIODRIVER", "none-at-all", 1);
  const SoundDevice device;
  source_.PlayOneShot(Sound("click"));
  EXPECT_EQ(SoundDevice::Current(), nullptr);
  EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("No sound device")));
}

}  // namespace
