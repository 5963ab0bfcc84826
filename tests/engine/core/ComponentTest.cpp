#include "engine/tween/Tween.h"
#include "support/EngineTest.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

std::vector<std::string> diary;
std::vector<std::string> TakeDiary() { return std::exchange(diary, {}); }

struct Diarist : Component {
  void Note(std::string_view what) { diary.push_back(fmt::format("{} {}", object().name, what)); }
  void OnCreate() override { Note("create"); }
  void OnEnable() override { Note("enable"); }
  void OnStart() override { Note("start"); }
  void OnUpdate() override { Note("update"); }
  void OnLateUpdate() override { Note("late"); }
  void OnDisable() override { Note("disable"); }
  void OnDestroy() override { Note("destroy"); }
  void Hear() { Note("hears"); }

  Routine WaitTwice() {
    co_await NextFrame();
    Note("routine");
    co_await EndOfFrame();
    Note("end of frame");
  }
};

struct Clumsy : Component {
  Ref<Diarist> nobody;
  void OnUpdate() override { nobody->Hear(); }
  void Hear() { throw std::runtime_error("tripped"); }
};

struct ComponentTest : EngineTest {
  ComponentTest() { diary.clear(); }
};

TEST_F(ComponentTest, AllThatABuilderMakesIsCreatedBeforeAnyOfItStarts) {
  Instantiate(
      [](Object& parent) -> Object& {
        Object& a = parent.AddChild<Diarist>("a").object();
        a.AddChild<Diarist>("b");
        a.AddChild<Diarist>("off").SetEnabled(false);
        a.AddChild<Diarist>("hidden").object().SetActive(false);
        EXPECT_THAT(diary, IsEmpty());
        return a;
      },
      Root());
  EXPECT_THAT(TakeDiary(), ElementsAre("a create", "b create", "off create", "a enable", "b enable"));
  RunFrames();
  EXPECT_THAT(TakeDiary(), ElementsAre("a start", "b start", "a update", "b update", "a late", "b late"));

  Root().Find("a")->Destroy();
  RunFrames();
  EXPECT_THAT(TakeDiary(),
              ElementsAre("a update", "b update", "a late", "b late", "a disable", "b disable", "a destroy", "b destroy", "off destroy"));
}

TEST_F(ComponentTest, AFrameRunsInThePromisedOrder) {
  auto& a = Root().AddChild<Diarist>("a");
  a.StartRoutine(a.WaitTwice());
  Tween::Value(a, 0, 1, 1, [&](float) { a.Note("tween"); });
  Engine::Post([&] { a.Note("posted"); });
  Engine::FrameStart.Add(&a, [&] { a.Note("input"); });
  Engine::Draw.Add(&a, [&] { a.Note("draw"); });
  TakeDiary();
  Engine::Tick(true);
  EXPECT_THAT(diary,
              ElementsAre("a posted", "a input", "a start", "a update", "a routine", "a tween", "a late", "a draw", "a end of frame"));
}

TEST_F(ComponentTest, TheTimeScaleChangesTheNumberOfFramesNotTheirLength) {
  struct Case {
    float scale;
    int frames, steps;
  };
  for (const Case c : {Case{1, 60, 60}, {1.5f, 90, 90}, {1.7f, 102, 102}, {0.5f, 60, 30}, {0, 60, 0}}) {
    RestartEngine();
    Time::scale = c.scale;
    RunFrames(60);
    EXPECT_EQ(Time::Frame(), c.frames) << c.scale;
    EXPECT_EQ(Time::Steps(), c.steps) << c.scale;
    EXPECT_NEAR(Time::RealNow(), 1, 1e-9) << c.scale;
  }
}

TEST_F(ComponentTest, AHurriedTickHasMoreFramesButNoMoreTime) {
  Engine::HurryNextTick(4);
  RunFrames(2);
  EXPECT_EQ(Time::Frame(), 5);
  EXPECT_EQ(Time::Steps(), 2);
  EXPECT_NEAR(Time::RealNow(), 2.0 / 60, 1e-9);
}

TEST_F(ComponentTest, ADestroyedObjectIsMissingFromTheEndOfTheFrameOn) {
  const Ref<Diarist> a = &Root().AddChild<Diarist>("a");
  Event<> bell;
  bell.Add(a.Get(), &Diarist::Hear);
  a->object().Destroy();
  EXPECT_TRUE(a);
  RunFrames();

  Root().AddChild<Diarist>("heir to the slot");
  TakeDiary();
  bell.Raise();
  EXPECT_THAT(diary, IsEmpty());
  EXPECT_FALSE(a);
  EXPECT_THROW(a->Hear(), MissingObject);
}

TEST_F(ComponentTest, AnEventHoldsAMethodOnceAndIsRaisedOverASnapshot) {
  auto &a = Root().AddChild<Diarist>("a"), &b = Root().AddChild<Diarist>("b"), &c = Root().AddChild<Diarist>("c");
  auto plain = std::make_unique<Tracked>();
  Event<> bell;
  bell.Add(&a, &Diarist::Hear);
  bell.Add([&] {
    bell.Remove(&b, &Diarist::Hear);
    bell.Add(&c, &Diarist::Hear);
    plain.reset();
  });
  bell.Add(plain.get(), [] { ADD_FAILURE() << "its owner has just died"; });
  bell.Add(&b, &Diarist::Hear);
  bell.Add(&a, &Diarist::Hear);
  TakeDiary();
  bell.Raise();
  bell.Raise();
  EXPECT_THAT(diary, ElementsAre("a hears", "b hears", "a hears", "c hears"));
}

TEST_F(ComponentTest, AnErrorIsReportedByNameAndStopsNothingElse) {
  auto& clumsy = Root().AddChild<Clumsy>("jester");
  auto& a = Root().AddChild<Diarist>("a");
  Event<> bell;
  bell.Add(&clumsy, &Clumsy::Hear);
  bell.Add(&a, &Diarist::Hear);
  TakeDiary();
  bell.Raise();
  RunFrames();
  EXPECT_THAT(diary, ElementsAre("a hears", "a start", "a update", "a late"));
  EXPECT_THAT(TakeErrors(), ElementsAre(AllOf(HasSubstr("Clumsy"), HasSubstr("tripped")),
                                        AllOf(HasSubstr("jester: OnUpdate"), HasSubstr("Clumsy"), HasSubstr("Diarist"))));
}

TEST_F(ComponentTest, ANewParentKeepsTheWorldPlace) {
  Object& cart = Root().AddChild("cart", {10, 0});
  cart.localRotation = 90;
  cart.localScale = {2, 2};
  Object& sack = Root().AddChild("sack", {10, 4});
  sack.SetParent(cart);
  EXPECT_LT(Distance(sack.localPosition, {2, 0}), 1e-5f);
  EXPECT_LT(Distance(sack.Position(), {10, 4}), 1e-5f);
  EXPECT_LT(Distance(sack.WorldTransform().Point({1, 0}), {11, 4}), 1e-5f);
  EXPECT_THROW(cart.SetParent(sack), std::logic_error);
}

Routine BuildInSteps(SceneBuilder scene) {
  scene.Root().AddChild<Diarist>(scene.Root().name);
  co_await scene.Step(0.5f);
  scene.Root().AddChild("second half");
}

TEST_F(ComponentTest, ScenesLoadWithProgressOnTopOrAlone) {
  for (const char* name : {"yard", "tent", "cave"}) Scenes::Define(name, BuildInSteps);
  const SceneLoad yard = Scenes::Load("yard");
  RunFrames();
  EXPECT_FLOAT_EQ(yard.Progress(), 0.45f);
  EXPECT_THAT(diary, IsEmpty());
  RunFrames();
  EXPECT_TRUE(yard.IsDone());
  EXPECT_THAT(TakeDiary(), ElementsAre("yard create", "yard enable", "yard start", "yard late"));

  const Ref<Object> survivor = Scenes::Root("yard")->Find("second half");
  Scenes::KeepAcrossScenes(*survivor);
  Scenes::Load("tent", SceneMode::OnTop);
  RunFrames(2);
  EXPECT_EQ(Scenes::FindAll<Diarist>().size(), 2u);

  Scenes::Load("tent", SceneMode::OnTop);
  RunFrames();
  const SceneLoad cave = Scenes::Load("cave");
  ASSERT_TRUE(RunUntil([&] { return cave.IsDone(); }));
  EXPECT_THAT(Scenes::Roots(), ElementsAre(&Scenes::Survivors(), Scenes::Root("cave")));
  EXPECT_TRUE(survivor);
}

struct LastWill : Component {
  std::function<void()> onDisable = [] {};
  std::function<void()> onDestroy = [] {};
  void OnDisable() override {
    std::exchange(onDisable, [] {})();
  }
  void OnDestroy() override { onDestroy(); }
};

TEST_F(ComponentTest, WhatAHookMovesOutOfADoomedObjectLivesAndWhatItPutsInEnds) {
  auto& ship = Root().AddChild<LastWill>("ship");
  Object& saved = ship.object().AddChild<Diarist>("saved").object();
  Object& lost = Root().AddChild<Diarist>("lost").object();
  ship.onDestroy = [&] {
    saved.SetParent(Root());
    lost.SetParent(ship.object());
  };
  ship.object().Destroy();
  RunFrames();
  EXPECT_THAT(TakeDiary(), AllOf(testing::Contains("lost destroy"), testing::Not(testing::Contains("saved destroy"))));
  RunFrames();
  EXPECT_THAT(diary, ElementsAre("saved update", "saved late"));
}

TEST_F(ComponentTest, AComponentThatWasNeverToldOfASwitchKeepsItsRoutines) {
  auto& stubborn = Root().AddChild<LastWill>("lamp");
  auto& diarist = stubborn.object().Add<Diarist>();
  stubborn.onDisable = [&] { stubborn.object().SetActive(true); };
  const RoutineHandle routine = diarist.StartRoutine(diarist.WaitTwice());
  TakeDiary();
  stubborn.object().SetActive(false);
  EXPECT_THAT(diary, IsEmpty());
  EXPECT_TRUE(routine);
}

TEST_F(ComponentTest, ASceneThatIsUnloadedWhileItLoadsNeverComes) {
  Scenes::Define("tent", BuildInSteps);
  for (const int frames : {0, 1}) {
    Scenes::Load("tent", SceneMode::OnTop);
    RunFrames(frames);
    Scenes::Unload("tent");
    RunFrames(3);
    EXPECT_FALSE(Scenes::IsLoaded("tent"));
  }
  EXPECT_THAT(diary, IsEmpty());
}

}  // namespace
