#include <fstream>

#include "engine/figures/SkeletonAnimation.h"
#include "support/EngineTest.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class FigureTest : public EngineTest {
 protected:
  FigureTest() { figure.SetFigure(Figure("figures/h001")); }

  TrackEntryPtr Listen(TrackEntryPtr entry) {
    entry->OnEvent.Add([this](TrackEntry&, const std::string& name) { heard.push_back(name); });
    entry->OnComplete.Add([this](TrackEntry&) { heard.push_back("complete"); });
    entry->OnInterrupt.Add([this](TrackEntry&) { heard.push_back("interrupt"); });
    entry->OnEnd.Add([this](TrackEntry&) { heard.push_back("end"); });
    return entry;
  }
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }
  std::string_view Showing() const { return figure.state.Showing() ? figure.state.Showing()->AnimationName() : "rest"; }

  SkeletonAnimation& figure = Root().AddChild<SkeletonAnimation>("Figure");
  std::vector<std::string> heard;
};

TEST_F(FigureTest, AnEventComesInItsFrameAndOnlyOnce) {
  Listen(figure.state.SetAnimation(0, "attack", false));
  RunFrames(17);
  EXPECT_THAT(Heard(), IsEmpty());
  RunFrames(1);
  EXPECT_THAT(Heard(), ElementsAre("attack"));
  RunSeconds(3);
  figure.state.SetEmptyAnimations(0);
  EXPECT_THAT(Heard(), ElementsAre("complete", "end"));
}

TEST_F(FigureTest, ALongStepMissesNoPassOfALoop) {
  Listen(figure.Loop("attack"));
  figure.state.Advance(1.5f);
  EXPECT_THAT(Heard(), ElementsAre("attack", "complete", "attack", "complete", "attack"));
}

TEST_F(FigureTest, AReplacedEntryHearsOfItAtOnceAndWhatWaitedBehindItIsDropped) {
  Listen(figure.state.SetAnimation(1, "spell", false));
  figure.state.AddAnimation(1, "idle", true, 0.1f);
  figure.state.SetAnimation(1, "walk", true);
  EXPECT_THAT(Heard(), ElementsAre("interrupt", "end"));
  RunSeconds(2);
  EXPECT_THAT(Heard(), IsEmpty());
  EXPECT_EQ(Showing(), "walk");
}

TEST_F(FigureTest, AQueuedAnimationWaitsForItsDelayOrTheEndOfTheOneBefore) {
  for (const auto& [delay, frames] : {std::pair{0.1f, 6}, {0.f, 36}}) {
    figure.state.SetAnimation(0, "attack", false);
    figure.state.AddAnimation(0, "idle", true, delay);
    RunFrames(frames - 1);
    EXPECT_EQ(Showing(), "attack");
    RunFrames(1);
    EXPECT_EQ(Showing(), "idle");
  }
}

TEST_F(FigureTest, TheHighestTrackShowsWhileLowerOnesRunOn) {
  Listen(figure.state.SetAnimation(0, "attack", false));
  figure.state.SetAnimation(11, "die", false);
  RunFrames(18);
  EXPECT_EQ(Showing(), "die");
  EXPECT_THAT(Heard(), ElementsAre("attack"));
  figure.state.SetEmptyAnimation(11, 0);
  EXPECT_EQ(Showing(), "attack");
}

TEST_F(FigureTest, AListenerMayRebuildTheFigure) {
  Listen(figure.Loop("attack"))->OnEvent.Add([this](TrackEntry&, const std::string&) {
    figure.SetFigure(Figure("figures/e001"));
    figure.Loop("walk");
  });
  figure.state.Advance(2);
  EXPECT_THAT(Heard(), ElementsAre("attack"));
  EXPECT_EQ(Showing(), "walk");
}

TEST_F(FigureTest, BonesMoveWithoutPicturesAndMirrorWithTheFigure) {
  const Vec2 resting = figure.BoneTransform("weapon")->origin;
  figure.state.SetAnimation(0, "spell", false);
  RunSeconds(0.5f);
  const Vec2 raised = figure.BoneTransform("weapon")->origin;
  EXPECT_GT(raised.y, resting.y + 0.1f);
  figure.flipX = true;
  EXPECT_EQ(figure.BoneTransform("weapon")->origin, (Vec2{-raised.x, raised.y}));
  EXPECT_FALSE(figure.BoneTransform("wheel"));
}

TEST_F(FigureTest, WhatIsMissingOrBrokenIsReportedAndDoesNoHarm) {
  EXPECT_FALSE(figure.SetFigure(Figure("figures/h001"), "t9"));
  EXPECT_EQ(figure.Skin(), "t1");
  EXPECT_THAT(TakeWarnings(), Contains(HasSubstr("t9")));
  EXPECT_FALSE(figure.Loop("dance"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("dance")));

  std::ofstream(TempFolder() / "torn.json") << R"({"bones": [{"parent": 3}], "skins": [{}]})";
  for (const char* name : {"torn", "absent"}) {
    EXPECT_FALSE(figure.SetFigure(Figure((TempFolder() / name).string())));
    EXPECT_FALSE(figure.Loop("idle"));
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr(name)));
  }
}

// The balance of the waves rests on these times.
TEST_F(FigureTest, EveryFigureHasAllItsPicturesAndKeepsTheSameTimes) {
  struct Timing {
    const char* name;
    float duration;
    float event;
  };
  int count = 0;
  for (const auto& file : std::filesystem::directory_iterator(Engine::Options().contentFolder / "figures")) {
    SCOPED_TRACE(file.path());
    const FigureData* data = Figure("figures/" + file.path().stem().string()).Data();
    ASSERT_TRUE(data);
    for (const auto& [name, duration, event] : {Timing{"idle", 1.2f, 0},
                                                {"walk", 0.8f, 0},
                                                {"attack", 0.6f, 0.3f},
                                                {"spell", 1, 0.5f},
                                                {"die", 0.8f, 0},
                                                {"victory pose", 1.5f, 0}}) {
      const AnimationClip* clip = data->FindAnimation(name);
      ASSERT_TRUE(clip) << name;
      EXPECT_EQ(clip->duration, duration);
      ASSERT_EQ(clip->events.size(), event > 0 ? 1u : 0u);
      for (const AnimationEvent& found : clip->events) EXPECT_TRUE(found.name == name && found.time == event);
    }
    for (const SkinData& skin : data->skins)
      for (const SkinPart& part : skin.parts)
        for (const auto& [small, large] : part.looks) EXPECT_TRUE(small.Exists() && (!large || large.Exists())) << small.Name();
    ++count;
  }
  EXPECT_GT(count, 0);
}

}  // namespace
