#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Text.h"
#include "framework/core/QxAppStart.h"
#include "framework/core/QxCore.h"
#include "framework/debug/QxDebugCanvas.h"
#include "framework/pools/QxObject.h"
#include "framework/scenes/NEffect.h"
#include "framework/time/QxTime.h"
#include "support/EngineTest.h"

namespace {

using QxPoolTest = EngineTest;

QxPool::PoolEntry Entry(int amount, bool isCapped, int loadPerFrame = 0) {
  return {"X", [](Object& parent) -> Object& { return parent.AddChild<QxObject>("Model").object(); }, amount, isCapped, loadPerFrame};
}

std::string Take(int count) {
  std::string names;
  while (count-- > 0) names += QxPool::GetNew("X")->name + ", ";
  return names;
}

TEST_F(QxPoolTest, ACappedPoolTakesTheOldestBackAndAnOpenOneGrows) {
  QxPool& pools = QxPool::Singleton();
  pools.AddPoolList(Entry(2, true));
  int ticks = 0;
  QxPool::GetNew("X")->Get<QxObject>()->AddTimer([&] { ++ticks; }, 0, 0);
  EXPECT_EQ(Take(3), "X 1, X 0, X 1, ");
  RunFrames(3);
  EXPECT_EQ(ticks, 0);

  pools.Clear();
  pools.AddPoolList(Entry(2, false));
  EXPECT_EQ(Take(3), "X 0, X 1, X 2, ");
  pools.Deactivate("X");
  pools.Deactivate("X");
  EXPECT_EQ(Take(4), "X 2, X 1, X 0, X 3, ");
  EXPECT_EQ(QxPool::GetNew("Y"), nullptr);
}

TEST_F(QxPoolTest, AnObjectMovesWhenItIsProjectedAndEndsItsOwnTimers) {
  auto& thing = Root().AddChild<QxObject>("Thing");
  thing.SetX(3);
  EXPECT_EQ(thing.object().localPosition, Vec2());
  thing.Project();
  EXPECT_EQ(thing.object().localPosition, Vec2(3, 0));
  thing.object().localRotation = -90;
  EXPECT_FLOAT_EQ(thing.RotationByRadians(), std::numbers::pi_v<float> / 2);

  std::string heard;
  const Qx::VoidDelegate first = [&] { heard += "a"; };
  thing.AddTimer(first, 0, 0);
  thing.AddTimer([&] { heard += "b"; }, 0, 0);
  RunFrames();
  thing.RemoveTimerOrFlash(first);
  RunFrames();
  thing.Terminate();
  RunFrames();
  EXPECT_EQ(heard, "abb");
}

TEST_F(QxPoolTest, ALoaderFillsItsPoolInStepsUntilThePoolsAreCleared) {
  const auto loader = QxPool::Singleton().AddPoolList(Entry(5, true, 2));
  EXPECT_EQ(QxPool::GetNew("X"), nullptr);
  loader->Start();
  RunFrames(2);
  EXPECT_FLOAT_EQ(loader->Progress(), 0.8f);
  QxPool::Singleton().Clear();
  RunFrames(2);
  EXPECT_THAT(Scenes::FindAll<QxObject>(Search::IncludeInactive), testing::IsEmpty());
}

TEST_F(QxPoolTest, TheScreenStaysCoveredUntilTheNewScenesPoolsAreFull) {
  Scenes::Define("Next", [](SceneBuilder scene) -> Routine {
    scene.Root().Add<QxAppStart>().poolObjects = {Entry(50, true, 1), {.name = "Empty", .loadPerFrame = 1}};
    co_return;
  });
  Root().AddChild<QxAppStart>("Start");
  RunFrames();
  EXPECT_FALSE(QxDebug::debugCanvas);
  int gameTicks = 0, systemTicks = 0;
  QxTime::Add([&] { ++gameTicks; }, 0, 0);
  QxTime::Add(TimeSpaceType::System, [&] { ++systemTicks; }, 0, 0);
  const QxTransitioner& transitioner = QxCore::Singleton().Transitioner();

  QxCore::Singleton().FadeToScene("Next");
  RunFrames(75);
  EXPECT_EQ(transitioner.fadeState, FadeType::Out);
  EXPECT_EQ(gameTicks, 30);
  EXPECT_EQ(systemTicks, 75);
  RunFrames(40);
  EXPECT_EQ(transitioner.fadeState, FadeType::In);
  EXPECT_THAT(Scenes::FindAll<QxObject>(Search::IncludeInactive), testing::SizeIs(50));
}

TEST_F(QxPoolTest, AnExplosionIsTintedCallsBackAndGoesWhileAFireStays) {
  auto& effects = Root().AddChild<NEffect>("Effects");
  int calls = 0;
  const Color red{1, 0, 0};
  const Ref<Object> blast = effects.DeployEffect({NEffectType::SmallExplosion, &Root(), false, 0.5f, red, [&] { ++calls; }});
  const Ref<Object> fire = effects.DeployEffect({NEffectType::FireLoop, &Root(), true, 0, NEffectData::kOwnColor, [&] { ++calls; }});
  EXPECT_EQ(effects.DeployEffect({static_cast<NEffectType>(3), &Root()}), nullptr);
  RunSeconds(0.6f);
  EXPECT_EQ(blast->Get<ParticleSystem>()->color, red);
  RunSeconds(3);
  EXPECT_FALSE(blast);
  EXPECT_EQ(fire->Get<ParticleSystem>()->color, std::nullopt);
  EXPECT_EQ(calls, 1);
}

TEST_F(QxPoolTest, TheDebugCanvasKeepsThirtyMessagesAndColoursTheFrameRate) {
  EXPECT_FALSE(QxDebug::IsProfile(DebugProfile::Profile3));
  QxDebugCanvas& canvas = *QxDebug::debugCanvas;
  for (int message = 1; message <= 31; ++message) QxDebug::AddToDebugCanvas(std::to_string(message));
  EXPECT_EQ(canvas.textField->text, "D");
  canvas.ToggleCanvas();
  EXPECT_THAT(canvas.textField->text, testing::AllOf(testing::StartsWith("31\n30"), testing::EndsWith("3\n2")));

  for (const auto& [rate, color] : {std::pair(8, Color{1, 0, 0}), {16, Color{1, 1, 0}}, {64, Color{0, 1, 0}}}) {
    for (int frame = 0; frame < rate / 2; ++frame) canvas.CountFrame(1.f / static_cast<float>(rate));
    EXPECT_THAT(canvas.fpsTextField->text, testing::StartsWith(fmt::format("{}.00 FPS / ", rate)));
    EXPECT_EQ(canvas.fpsTextField->style.color, color);
  }
}

}  // namespace
