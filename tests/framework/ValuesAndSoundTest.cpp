#include "engine/math/Random.h"
#include "framework/sound/QxCanary.h"
#include "framework/values/QxDice.h"
#include "framework/values/QxMath.h"
#include "framework/values/QxProperties.h"
#include "support/EngineTest.h"

namespace {

using QxValuesTest = EngineTest;
using QxCanaryTest = EngineTest;

TEST_F(QxValuesTest, ASeededListStartsAtItsSecondValueAndComesRound) {
  Random random(5);
  const std::array drawn{random.Value(), random.Value(), random.Value()};
  QxDice::SetListForSeed(5, 3);
  for (const int index : {1, 2, 0, 1}) EXPECT_EQ(QxDice::NextValue(), drawn[index]);
  EXPECT_EQ(QxDice::Range(0, 4, 1.f), 3);
  EXPECT_EQ(QxDice::Range(7, 3, 0.5f), 7);

  std::vector<int> bag{1, 2, 3}, taken;
  while (!bag.empty()) taken.push_back(QxDice::SeededRandomMemberOf(bag, true));
  EXPECT_THAT(taken, testing::UnorderedElementsAre(1, 2, 3));
  EXPECT_TRUE(QxDice::SeededRoll(100));
  EXPECT_FALSE(QxDice::SeededRoll(0.f));
}

TEST_F(QxValuesTest, GeometryAndColours) {
  using namespace QxMath;
  for (const auto& [target, bearing] : {std::pair(Vec2{0, 1}, 0.f), {{1, 1}, ANGLE_45}, {{0, -1}, CIRCLE / 2}, {{-1, 0}, 3 * RIGHT_ANGLE}})
    EXPECT_NEAR(DirectionFromPosition({}, target), bearing, 1e-5f);
  EXPECT_EQ(GetClosestPointToSegment2D({0, 0}, {2, 0}, {1, 5}), Vec2(1, 0));
  EXPECT_EQ(GetClosestPointToSegment2D({3, 3}, {3, 3}, {1, 5}), Vec2(3, 3));
  EXPECT_EQ(QxColor::ColorToHex(QxColor::HexToColor("FF8000 and more").WithAlpha(0)), "FF8000");
  for (const char* text : {"#00FF00", "00F", "green!"}) EXPECT_EQ(QxColor::HexToColor(text), Color(0, 0, 0)) << text;
}

TEST_F(QxValuesTest, ValuesCloseInOnTheirGoalsAndSnapToThem) {
  using namespace QxMath;
  float speed = 8;
  for (const float next : {4.f, 2.f, 1.f, 0.f}) EXPECT_EQ(ConvergeToZero(speed, 0.5f, 1.5f), next);
  EXPECT_EQ(Cap(speed, 2.f, 5.f), 2);
  EXPECT_EQ(DifferenceFactor(speed, 8), 0.75f);

  Object& far = Root().AddChild("Far", Vec2{100, 0});
  EXPECT_EQ(LocalDistance(far.AddChild("Child", Vec2{3, 4}), Root().AddChild("Near")), 5);
}

TEST_F(QxValuesTest, PropertiesKeepToTheirRanges) {
  std::string heard;
  QxProgressPropertyF health(10, QxProgressPropertyF::kFull);
  health.onReachMin = [&] { heard += "empty "; };
  health.onModify = [&](float value) { heard += fmt::format("{} ", value); };
  for (const float value : {20.f, 5.f, -1.f, -2.f, 4.f}) health.SetValue(value);
  health.SetMaxValue(20);
  EXPECT_EQ(heard, "5 empty 0 4 ");
  EXPECT_EQ(health.Value(), 8);
  health.SetPercent(1.5f);
  EXPECT_EQ(health.Value() - health.MaxValue(), 10);
  health.ClearDelegates();
  health.SetValue(0);
  EXPECT_EQ(heard, "5 empty 0 4 ");

  QxRangedProperty damage;
  damage.SetValueBase(2, 3, 0.5f, true);
  EXPECT_EQ(Vec2(damage.Min(), damage.Max()), Vec2(0, 6));
  QxRangedProperty copy;
  copy.CopyDataFrom(damage);
  copy.SetMin(9);
  copy.SetMax(1);
  EXPECT_EQ(copy.Value(), 6);
}

TEST_F(QxCanaryTest, ANewFadeReplacesTheRunningOneAndTheStoredSwitchHolds) {
  QxCanary& canary = QxCanary::Singleton();
  const WvTrack& drums = canary.TrackOf(TrackType::Obsidian);
  canary.SwitchToCombat();
  RunSeconds(10);
  canary.SwitchToAmbience();
  RunSeconds(4);
  EXPECT_NEAR(drums.Volume(), 0.25f, 0.01f);
  RunSeconds(20);
  EXPECT_EQ(drums.Volume(), 0);

  QxCanary::DisableMusic();
  RestartEngine();
  QxCanary::Singleton().SwitchToCombat();
  RunSeconds(5);
  EXPECT_EQ(QxCanary::Singleton().TrackOf(TrackType::Obsidian).Volume(), 0);
}

TEST_F(QxCanaryTest, EveryBarPlaysClipsThatExistAndFollowsTheAllowedWays) {
  const Tracked listener;
  std::string bars;
  AudioSource::Played.Add(&listener, [&](Sound clip, float /*volume*/) {
    EXPECT_TRUE(clip.Exists()) << clip.Name();
    if (ClipName(clip).starts_with("calm")) bars += ClipName(clip).back();
  });
  QxCanary::Singleton().PlayMapMusic();
  RunSeconds(130);
  EXPECT_THAT(bars, testing::AllOf(testing::SizeIs(21), testing::HasSubstr("ey"), testing::Not(testing::HasSubstr("yy"))));
}

TEST_F(QxCanaryTest, AGroupPlaysOnceAFrameAndTheSourcesGoRound) {
  const AudioSource* first = QxCanary::PlaySoundClips("Hit", false);
  EXPECT_EQ(QxCanary::PlaySoundClips("Hit", false), nullptr);
  RunFrames();
  EXPECT_EQ(QxCanary::PlaySoundClips("Hit", false)->clip, Sound("hit-heavy"));
  for (int effect = 3; effect <= 35; ++effect) EXPECT_NE(QxCanary::PlaySoundGameClips("coins", true), first);
  EXPECT_EQ(QxCanary::PlaySoundGameClips("unknown", false), first);
  QxCanary::DisableSoundEffects();
  EXPECT_EQ(QxCanary::PlaySoundGameClips("coins", false), nullptr);

  QxCanary::EnableSoundEffects();
  AudioSource* fading = QxCanary::PlaySoundGameClips("coins", false);
  ASSERT_GT(fading->Volume(), 0);
  QxCanary::FadeAudioOut(*fading);
  RunSeconds(1.1f);
  EXPECT_EQ(fading->Volume(), 0);
}

TEST_F(QxCanaryTest, APieceFadesInUnlessOnlyTheFadeOutIsGiven) {
  QxCanary::PlayRenderedMusic("Overworld1");
  RunSeconds(1.5f);
  EXPECT_NEAR(QxCanary::Singleton().RenderedTrack().Volume(), 0.5f, 0.05f);
  QxCanary::PlayRenderedMusic("Overworld2", 2);
  RunFrames();
  EXPECT_EQ(QxCanary::Singleton().RenderedTrack().Volume(), 1);
}

}  // namespace
