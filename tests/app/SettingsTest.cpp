/*
 * Drives the settings window's controls directly and checks what the engine then reports, covering
 * sound level, frame rate, effects, quality and language. Each choice has to act at once and also
 * survive a restart, so values are read back from the mixer, screen and preferences, not from the
 * controls. The last test feeds the frame counter by hand.
 */
#include "app/settings/FPSCounter.h"
#include "app/settings/LanguageSetting.h"
#include "app/settings/QualityDropdown.h"
#include "app/settings/SoundSetting.h"
#include "app/settings/VideoSetting.h"
#include "app/texts/LocalizedCore.h"
#include "app/widgets/UIChoice.h"
#include "battle/effects/ParticleManager.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/sound/AudioMixer.h"
#include "engine/ui/Slider.h"
#include "support/GameTest.h"

namespace {

using SettingsTest = GameTest;

TEST_F(SettingsTest, EveryChoiceHoldsAtOnceAndAfterARestartWithoutOpeningTheWindow) {
  Scenes::Find<SoundSetting>()->musicSlider->SetValue(0.5f);
  Scenes::Find<SoundSetting>()->sfxSlider->SetValue(0);
  Scenes::Find<VideoSetting>()->fps->SetValue(0);
  Scenes::Find<VideoSetting>()->vfx->SetOn(false);
  Scenes::Find<QualityDropdown>()->dropdown->SetValue(0);
  Scenes::Find<LanguageSetting>()->languageDropdown->SetValue(2);
  // The first pass checks the running game, the second the same values after a restart.
  for (const bool restarted : {false, true}) {
    SCOPED_TRACE(restarted);
    if (restarted) RestartGame();
    // The level follows 30 * log10(value): 0.5 gives -9.03 dB, and 0.1 in the next test gives -30.
    EXPECT_NEAR(AudioMixer::Decibels("Music"), -9.03f, 0.01f);
    EXPECT_EQ(AudioMixer::Gain("SFX"), 0);
    EXPECT_EQ(Screen::TargetFrameRate(), 30);
    // The flag has the opposite sense to the switch: it is true while effects are off.
    EXPECT_TRUE(ParticleManager::isParticleEffect);
    EXPECT_EQ(Screen::QualityLevel(), 0);
    EXPECT_EQ(Screen::RenderScale(), 0.5f);
    EXPECT_EQ(LocalizedCore::Instance().LanguageLocalized(), Language::Portuguese);
  }
}

TEST_F(SettingsTest, ADraggedVolumeIsHeardAtOnceAndStoredWhenItIsLetGo) {
  // The pointer stays down while the value changes, which makes this a drag; the preference is
  // written only after the release.
  Input::Push({InputEvent::Kind::PointerDown, {960, 10}});
  RunFrames();
  Scenes::Find<SoundSetting>()->musicSlider->SetValue(0.1f);
  RunFrames();
  EXPECT_NEAR(AudioMixer::Decibels("Music"), -30, 0.01f);
  EXPECT_FALSE(Preferences::Has("Music"));
  Input::Push({InputEvent::Kind::PointerUp, {960, 10}});
  RunFrames();
  EXPECT_EQ(Preferences::GetFloat("Music"), 0.1f);
}

TEST_F(SettingsTest, WithoutALimitTheFrameRateIsTheDisplays) {
  Screen::SetRefreshRate(144);
  UIChoice& choice = *Scenes::Find<VideoSetting>()->fps;
  EXPECT_EQ(choice.Value(), 3);
  for (const auto& [option, rate] : {std::pair{1, 60}, {2, 120}, {3, 144}}) {
    choice.SetValue(option);
    EXPECT_EQ(Screen::TargetFrameRate(), rate);
  }
}

TEST(FPSCounterTest, AveragesTheLastTenHalfMinutesAndSurvivesAPictureOfNoLength) {
  FPSCounter counter;
  // The half in each rate keeps the truncated result clear of a whole number, so 50.5 reads as 50
  // despite float error.
  for (const float rate : {60.5f, 50.5f})
    for (int second = 0; second < 30; ++second) counter.CountPicture(1 / rate, 1);
  counter.CountPicture(0, 0);
  EXPECT_EQ(counter.FPS(), 50);
  EXPECT_EQ(counter.FPSAVG(), 50);
  // Half minutes not yet played count as zero: (60.5 + 50.5) / 10 = 11.1, cut to 11.
  EXPECT_EQ(counter.GetAVGFrameRateInGame(), 11);
}

}  // namespace
