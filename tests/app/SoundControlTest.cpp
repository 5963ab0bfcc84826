#include "app/sound/SoundControl.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;

class SoundControlTest : public EngineTest {
 protected:
  SoundControlTest() {
    AudioSource::Played.Add(&sound_, [this](Sound clip) { played_.push_back(clip.Name()); });
  }

  SoundControl& sound_ = AddSoundControl(Root());
  std::vector<std::string> played_;
};

TEST_F(SoundControlTest, EachClipKeepsItsOwnGapEvenInAPause) {
  Time::scale = 0;
  sound_.waitTime = 0.1f;
  sound_.PlayAbilitySound(Sound("bow"));
  RunSeconds(0.05f);
  sound_.PlayUISound(Sound("bow"));
  sound_.PlayAbilitySound(Sound("hit"));
  sound_.PlayAbilitySound({});
  RunSeconds(0.1f);
  sound_.PlayAbilitySound(Sound("bow"));
  EXPECT_THAT(played_, ElementsAre("bow", "hit", "bow"));
}

TEST_F(SoundControlTest, AMutedScreenSoundDoesNotStartAGap) {
  sound_.canPlayUISound = false;
  SoundControl::PlayUI(&UISound::accept);
  EXPECT_THAT(played_, ElementsAre());
  sound_.canPlayUISound = true;
  SoundControl::PlayUI(&UISound::accept);
  EXPECT_THAT(played_, ElementsAre("accept"));
}

TEST_F(SoundControlTest, AChangeOfMusicTakesOverFromOneThatIsUnderWay) {
  sound_.PlayBgMusicSound(sound_.bgMusicSound.prepareSound);
  RunSeconds(0.4f);
  const float halfway = sound_.musicAudioSource->Volume();
  sound_.PlayBgMusicSound(sound_.bgMusicSound.battleSound);
  RunFrames(2);
  EXPECT_THAT(sound_.musicAudioSource->Volume(), testing::AllOf(testing::Lt(halfway), testing::Gt(0.9f * halfway)));
  RunSeconds(1.6f);
  EXPECT_THAT(played_, ElementsAre("music/battle"));
  EXPECT_FLOAT_EQ(sound_.musicAudioSource->Volume(), 0.7f);
}

TEST_F(SoundControlTest, TheMusicStepsBackForAJingleAndReturns) {
  sound_.PlayJingle(Sound("victory"));
  RunSeconds(1);
  EXPECT_LT(sound_.musicAudioSource->Volume(), 0.1f);
  RunSeconds(3);
  EXPECT_FLOAT_EQ(sound_.musicAudioSource->Volume(), SoundControl::kMusicVolume);
}

}  // namespace
