#include "framework/time/QxSequencer.h"
#include "framework/time/QxTime.h"
#include "support/EngineTest.h"

namespace {

struct QxTimeTest : EngineTest, Tracked {
  std::string heard;

  Qx::VoidDelegate Say(std::string word) {
    return [this, word] { heard += word; };
  }
  void Tick() { heard += "t"; }
};

TEST_F(QxTimeTest, AMethodIsItsOwnKeyAndAddingItAgainRearmsTheTimer) {
  QxTime::Add(QX_METHOD(Tick), 1, 2);
  RunSeconds(0.9f);
  QxTime::Add(QX_METHOD(Tick), 1, 2);
  RunSeconds(0.9f);
  EXPECT_EQ(heard, "");
  RunSeconds(5);
  EXPECT_EQ(heard, "tt");

  QxTime::Add(QX_METHOD(Tick), 0, 1);
  RunFrames(3);
  QxTime::Remove(QX_METHOD(Tick));
  RunFrames(3);
  EXPECT_EQ(heard, "ttttt");
}

TEST_F(QxTimeTest, EachSpaceHasItsOwnPauseAndScale) {
  QxTime::Add(TimeSpaceType::Game, Say("g"), 1, 0);
  QxTime::Add(TimeSpaceType::UI, Say("u"), 1, 0);
  QxTime::Pause(TimeSpaceType::Game);
  QxTime::SetTimeScale(TimeSpaceType::Net, 0.5f, 2);
  RunSeconds(2.5f);
  EXPECT_EQ(heard, "uu");
  EXPECT_EQ(QxTime::DeltaTime(), Time::kStep);
  EXPECT_EQ(QxTime::GetTimeSpaceOf(TimeSpaceType::Net).currentScale, 0.5f);

  QxTime::PauseAll();
  RunSeconds(5);
  QxTime::ResumeAll();
  RunSeconds(1.2f);
  EXPECT_EQ(heard, "uuug");
}

TEST_F(QxTimeTest, AFlashEndsOffAndOnlyRemoveAllLeavesItOn) {
  QxTime::Flash(Say("+"), Say("-"), 0.1f, 2, Say("!"));
  RunSeconds(1);
  EXPECT_EQ(std::exchange(heard, ""), "+-+-!-");

  Object& owner = Root().AddChild("Owner");
  QxTime::Flash(TimeSpaceType::UI, Say("a"), Say("A"), owner, 1, 0);
  QxTime::Flash(Say("b"), Say("B"), 1, 0);
  QxTime::RemoveFromObject(owner);
  QxTime::RemoveAll();
  RunSeconds(2);
  EXPECT_EQ(heard, "abA");
}

TEST_F(QxTimeTest, CallbacksMayChangeTheTimersAndTargetsMayDie) {
  struct Mortal : Tracked {
    void Speak() { ADD_FAILURE() << "called after its death"; }
  };
  {
    Mortal mortal;
    QxTime::Add({&mortal, &Mortal::Speak}, 0, 0);
  }
  QxTime::Add([this] { QxTime::RemoveAll(), QxTime::Add(Say("new"), 0, 0); }, 0, 0);
  QxTime::Add(Say("never"), 0, 0);
  RunFrames(2);
  EXPECT_EQ(heard, "new");
  EXPECT_THAT(QxTime::Singleton().TimeInfoList(), testing::SizeIs(1));
}

TEST_F(QxTimeTest, CommandsRunByPriorityButNeverBeforeTheRunningOne) {
  QxSequencer sequencer("Test", true);
  sequencer.Add(Say("a"), 1, 1);
  sequencer.Add([&] { heard += "b", sequencer.Add(Say("x"), 0, -5), heard += "b"; }, 0.5f, 1);
  sequencer.Add(Say("c"), 0, 1);
  sequencer.Add(Say("0"), 0, 0);
  RunSeconds(1.5f);
  EXPECT_EQ(heard, "0");
  RunSeconds(2);
  EXPECT_EQ(heard, "0abbxc");

  sequencer.Add(Say("never"), 1, 1);
  sequencer.Clear();
  RunSeconds(2);
  EXPECT_EQ(heard, "0abbxc");
}

TEST_F(QxTimeTest, ALockHoldsTheSequenceAlsoWhenItsCommandUnlocksAtOnce) {
  QxSequencer sequencer("Test", false);
  const auto lock = sequencer.Add([&](QxSequenceCommand&) { heard += "a"; }, 0, true, 1);
  sequencer.Add([&](QxSequenceCommand& self) { heard += "b", self.Unlock(); }, 0, true, 1);
  sequencer.Add(Say("c"), 0, 1);
  EXPECT_EQ(heard, "");
  sequencer.Resolve();
  sequencer.Insert([&](QxSequenceCommand&) { heard += "!"; }, 0, false);
  EXPECT_EQ(heard, "a");
  lock->Unlock();
  EXPECT_EQ(heard, "a!bc");
  EXPECT_EQ(sequencer.state(), QxSequencer::State::Ready);
}

}  // namespace
