/*
 * Records the name and volume of whatever the audio source plays and compares these lists with
 * what was asked of the sound control. Effects are checked for the gap between repeats and for
 * their loudness, music for its fades, read from the volume of the one shared music source. Time
 * advances only through the run helpers, so the order of requests and waits is what each test is
 * about.
 */
#include "app/sound/SoundControl.h"

#include "app/sound/Music.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;
using testing::FloatNear;

class SoundControlTest : public EngineTest {
 protected:
  SoundControlTest() {
    // Members are initialised before this body runs, so sound_ already exists. Music arrives here
    // too, under names such as "music/castle".
    AudioSource::Played.Add(&sound_, [this](Sound clip, float volume) {
      played_.push_back(clip.Name());
      volumes_.push_back(volume);
    });
  }

  SoundControl& sound_ = AddSoundControl(Root());
  std::vector<std::string> played_;
  std::vector<float> volumes_;
};

// Real time counts, not game time, which stands still here. The second "bow" comes after 0.05 s,
// within the 0.1 s gap, and is dropped although it takes the screen sound route; the one at 0.15 s
// is heard. "hit" has its own gap, and an empty sound plays nothing.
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

TEST_F(SoundControlTest, WhatIsHeardAgainAndAgainInABattleGrowsSofter) {
  for (const float pause : {0.25f, 3.f, 0.f}) {
    sound_.PlayAbilitySound(Sound("hit"));
    RunSeconds(pause);
  }
  // A repeat after 0.25 s has about half the volume; three seconds of quiet restore it fully.
  EXPECT_THAT(volumes_, ElementsAre(1, FloatNear(0.5f, 0.03f), 1));
}

TEST_F(SoundControlTest, AMutedScreenSoundDoesNotStartAGap) {
  sound_.canPlayUISound = false;
  SoundControl::PlayUI(&UISound::accept);
  EXPECT_THAT(played_, ElementsAre());
  sound_.canPlayUISound = true;
  // No time has passed since the muted request, so a gap started by that one would swallow this
  // sound.
  SoundControl::PlayUI(&UISound::accept);
  EXPECT_THAT(played_, ElementsAre("accept"));
}

TEST_F(SoundControlTest, AChangeOfMusicTakesOverFromOneThatIsUnderWay) {
  sound_.PlayBgMusicSound(sound_.bgMusicSound.prepareSound);
  RunSeconds(0.4f);
  const float halfway = Music::Get().Volume();
  sound_.PlayBgMusicSound(sound_.bgMusicSound.battleSound);
  RunFrames(2);
  // The old piece has to fade from the level it had reached: a jump to silence or to full volume
  // would fall outside these bounds.
  EXPECT_THAT(Music::Get().Volume(), testing::AllOf(testing::Lt(halfway), testing::Gt(0.9f * halfway)));
  RunSeconds(1.6f);
  EXPECT_THAT(played_, ElementsAre("music/castle", "music/battle"));
  EXPECT_FLOAT_EQ(Music::Get().Volume(), 0.7f);
}

TEST_F(SoundControlTest, TheMusicStepsBackForAJingleAndTheNextPieceWaitsForItsEnd) {
  SoundControl::GoOnWithMusic(&BgMusicSound::battleSound);
  RunSeconds(1);
  sound_.PlayJingle(Sound("victory"));
  RunSeconds(1);
  SoundControl::GoOnWithMusic(&BgMusicSound::prepareSound);
  RunSeconds(1);
  // Two seconds after the jingle began the music is still silent, although the new piece was
  // requested a second ago.
  EXPECT_EQ(Music::Get().Volume(), 0);
  RunSeconds(1.5f);
  EXPECT_THAT(played_, ElementsAre("music/battle", "victory", "music/castle"));
  EXPECT_FLOAT_EQ(Music::Get().Volume(), 0.7f);
}

TEST_F(SoundControlTest, TheEndOfASceneCutsNoMusicOff) {
  SoundControl::GoOnWithMusic(&BgMusicSound::prepareSound);
  SoundControl::GoOnWithMusic(&BgMusicSound::battleSound);
  RunSeconds(0.4f);
  // The control goes 0.4 s into the change, yet the new piece must still reach its full 0.7.
  sound_.object().Destroy();
  RunSeconds(1.2f);
  EXPECT_FLOAT_EQ(Music::Get().Volume(), 0.7f);

  AddSoundControl(Root());
  // Asking for the piece that is already playing must not fade or restart it, even through a new
  // control.
  SoundControl::GoOnWithMusic(&BgMusicSound::battleSound);
  RunSeconds(0.2f);
  EXPECT_FLOAT_EQ(Music::Get().Volume(), 0.7f);
}

}  // namespace
