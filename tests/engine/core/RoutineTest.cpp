#include "support/EngineTest.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Sentry : Component {
  int rounds = 0;
  RoutineHandle patrol;

  Routine Patrol(float seconds) {
    for (;; ++rounds) co_await Seconds(seconds);
  }
  Routine PatrolInRealTime() {
    for (;; ++rounds) co_await RealSeconds(0.1f);
  }
  Routine Resign() {
    co_await NextFrame();
    patrol.Stop();
    ++rounds;
    co_await Patrol(0);
  }
  Routine Stumble() {
    co_await NextFrame();
    throw std::runtime_error("stumbled");
  }
  Routine StumbleTwice() {
    try {
      co_await Stumble();
    } catch (const std::runtime_error&) {
      ++rounds;
    }
    co_await Stumble();
    ++rounds;
  }
};

struct RoutineTest : EngineTest {
  Sentry& sentry = Root().AddChild<Sentry>("sentry");
};

TEST_F(RoutineTest, GameTimeStandsStillInAPauseAndRealTimeDoesNot) {
  Sentry& owl = Root().AddChild<Sentry>("owl");
  sentry.StartRoutine(sentry.Patrol(0.1f));
  owl.StartRoutine(owl.PatrolInRealTime());
  RunSeconds(1);
  Time::scale = 0;
  RunSeconds(1);
  Time::scale = 2;
  RunSeconds(1);
  EXPECT_EQ(sentry.rounds, 30);
  EXPECT_EQ(owl.rounds, 30);
}

TEST_F(RoutineTest, ARoutineThatStopsItselfRunsOnToItsNextWait) {
  sentry.patrol = sentry.StartRoutine(sentry.Resign());
  RunFrames(5);
  EXPECT_EQ(sentry.rounds, 1);
  EXPECT_FALSE(sentry.patrol.IsRunning());
}

TEST_F(RoutineTest, RoutinesEndWithTheObjectsSwitchAndDelayedCallsWithTheObject) {
  int calls = 0;
  const RoutineHandle patrol = sentry.StartRoutine(sentry.Patrol(0));
  sentry.After(0.5f, [&] { ++calls; });
  sentry.After(2, [&] { ++calls; });
  sentry.SetEnabled(false);
  RunFrames(2);
  sentry.object().SetActive(false);
  RunSeconds(1);
  sentry.object().SetActive(true);
  RunFrames(2);
  EXPECT_EQ(sentry.rounds, 2);
  EXPECT_FALSE(patrol);

  const RoutineHandle again = sentry.StartRoutine(sentry.Patrol(0));
  sentry.object().Destroy();
  RunSeconds(2);
  EXPECT_FALSE(again);
  EXPECT_EQ(calls, 1);
}

TEST_F(RoutineTest, AnErrorGoesToTheCallerAndThenToTheLog) {
  sentry.StartRoutine(sentry.StumbleTwice());
  RunFrames(3);
  EXPECT_EQ(sentry.rounds, 1);
  EXPECT_THAT(TakeErrors(), ElementsAre(testing::AllOf(HasSubstr("Sentry"), HasSubstr("stumbled"))));
}

}  // namespace
