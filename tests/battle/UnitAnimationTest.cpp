#include "battle/figures/Aim.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/SkeletonWeaponControl.h"
#include "battle/figures/UnitAnimationController.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonAnimation.h"
#include "support/EngineTest.h"

namespace {

class UnitAnimationTest : public EngineTest {
 protected:
  UnitAnimationTest() {
    looks.skeletonAnimation = animation.skeletonAnimation = &figure;
    looks.dataSkeletonAnimation = animation.dataSkeletonAnimation = &settings;
    Become("figures/e001");
  }

  void Become(std::string_view name) {
    settings.skeletonAsset = Figure(name);
    looks.ChangeSkeletonAssetTo();
    animation.Init();
    RunSeconds(0.2f);
  }
  std::string_view Showing() const { return figure.state.Showing()->AnimationName(); }
  bool LooksRight() { return figure.object().WorldTransform().Point(figure.BoneTransform("armF")->origin).x > 0; }

  DataSkeletonAnimation settings;
  Object& unit = Root().AddChild("Unit");
  SkeletonAnimation& figure = unit.AddChild<SkeletonAnimation>("Figure");
  SkeletonAssetController& looks = unit.Add<SkeletonAssetController>();
  UnitAnimationController& animation = unit.Add<UnitAnimationController>();
};

TEST_F(UnitAnimationTest, AskingForWhatAlreadyPlaysDoesNotRestartIt) {
  EXPECT_EQ(Showing(), "idle");
  animation.AnimationWalk();
  const TrackEntryPtr walk = animation.MainTrackEntry;
  RunSeconds(0.3f);
  animation.AnimationWalk();
  RunSeconds(0.3f);
  EXPECT_EQ(figure.state.Showing(), walk);
}

TEST_F(UnitAnimationTest, ABlowLandsOnceEvenIfTheUnitIsSentOnMeanwhileAndThenItStands) {
  int blows = 0;
  ASSERT_TRUE(animation.AnimationAttackWithPriority());
  animation.MainTrackEntry->OnEvent.Add([&](TrackEntry&, const std::string&) { ++blows; });
  animation.AnimationWalk();
  RunSeconds(2);
  EXPECT_EQ(blows, 1);
  EXPECT_EQ(Showing(), "idle");
}

TEST_F(UnitAnimationTest, TheDeadRefuseEverythingUntilTheyAreSetUpAgain) {
  animation.AnimationAttackWithPriority();
  animation.AnimationDie();
  RunSeconds(1);
  EXPECT_FALSE(animation.AnimationCasting());
  EXPECT_FALSE(animation.AnimationAttackWithPriority());
  animation.AnimationWalk();
  EXPECT_EQ(animation.currentState, CharacterState::Die);
  EXPECT_EQ(Showing(), "die");

  animation.Init();
  RunSeconds(0.2f);
  EXPECT_EQ(Showing(), "idle");
}

TEST_F(UnitAnimationTest, FacingIsTheSameWhicheverWayAFigureWasDrawn) {
  for (const char* name : {"figures/e001", "figures/h001"}) {
    SCOPED_TRACE(name);
    Become(name);
    looks.InitFlip(true);
    EXPECT_TRUE(LooksRight());
    looks.InitFlip(looks.GetInverseFlip());
    EXPECT_FALSE(LooksRight());
    looks.FlipSkeleton(true);
    looks.FlipSkeleton(true);
    EXPECT_TRUE(LooksRight());
    looks.ResetSkeletonAsset();
  }
}

TEST_F(UnitAnimationTest, AnArcherAimsOnceForEachShot) {
  Become("figures/a001");
  looks.InitFlip(true);
  Aim& aim = figure.object().Add<Aim>();
  aim.skeletonAnimation = &figure;
  aim.Init();
  const auto bowHeight = [this] { return figure.BoneTransform("weapon")->origin.y; };
  const float level = bowHeight();

  aim.SetPosition({-5, 0}, {0, -3});
  const float lowered = bowHeight();
  EXPECT_LT(lowered, level);
  aim.SetPosition({-5, 0}, {0, 3});
  EXPECT_EQ(bowHeight(), lowered);
  aim.ResetPosition();
  aim.SetPosition({-5, 0}, {0, 3});
  EXPECT_GT(bowHeight(), level);
}

TEST_F(UnitAnimationTest, WeaponsDoNotPileUp) {
  auto& control = figure.object().Add<SkeletonWeaponControl>();
  for (int cast = 0; cast < 3; ++cast) {
    control.SetNotHide({Effect("skills/aura"), "weapon", "", 0, {}});
    RunFrames(3);
    EXPECT_EQ(figure.object().Children().size(), 1u);
  }
  control.SetHide();
  RunFrames(3);
  EXPECT_TRUE(figure.object().Children().empty());
}

}  // namespace
