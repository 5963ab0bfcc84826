#include <set>

#include "battle/effects/DamageIndicateUI.h"
#include "battle/effects/DamageIndicator.h"
#include "battle/effects/EffectServices.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/ModuleUnitMove.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/figures/SkeletonAnimation.h"
#include "support/Arena.h"
#include "support/GameTest.h"

namespace {

using HealthBarTest = ArenaTest;
using HitDisplayTest = GameTest;

class FighterLooksTest : public ArenaTest {
 protected:
  FighterLooksTest() {
    Screen::SetWatched(true);
    AddEffectServices(Root());
    StartBattle();
  }

  static Vec2 SeenAt(const SummonUnitBase& unit) { return unit.object().GetInChildren<SkeletonAnimation>()->object().Position(); }
};

TEST_F(HealthBarTest, ItShowsOnlyBetweenFullHealthAndNone) {
  StartBattle();
  SummonUnitBase& enemy = AddDummy({8, -2}, 1000);
  const HealthBarUnit& bar = *enemy.object().Get<HealthBarUnit>();
  EXPECT_FALSE(bar.IsShown());
  enemy.UnitForceDamaged(630, false);
  EXPECT_TRUE(bar.IsShown());
  EXPECT_NEAR(bar.Fill(), 0.37f, 0.001f);
  enemy.UnitForceDamaged(5000, false);
  EXPECT_FALSE(bar.IsShown());
}

TEST_F(HitDisplayTest, ALabelSaysWhatHappenedAndComesBackPlain) {
  Screen::SetWatched(true);
  Object& unit = Root().AddChild("Unit");
  DamageIndicator& labels = *DamageIndicator::Instance;
  EXPECT_FALSE(labels.DamageIndicate({0, false, ""}, unit));

  DamageIndicateUI* critical = labels.DamageIndicate({250, true, ""}, unit);
  ASSERT_TRUE(critical);
  EXPECT_EQ(critical->damageTxt->text, "250");
  EXPECT_NE(critical->damageTxt->style.color, Color{});
  unit.Destroy();
  RunSeconds(1);
  EXPECT_FALSE(critical->object().IsActive());

  DamageIndicateUI* miss = labels.DamageIndicate({0, false, DamageData::kBlindedNote}, Root());
  ASSERT_TRUE(miss);
  EXPECT_EQ(miss->damageTxt->text, "MISS");
  EXPECT_EQ(miss->damageTxt->style.color, Color{});
}

TEST_F(FighterLooksTest, ACrowdPartsRoundItsBossButOnlyForTheEye) {
  constexpr Vec2 kSpot{8, -2};
  const SummonUnitBase& boss = AddEnemy(Variant("e201"), kSpot, 1e6f);
  boss.MyClone->UnitMove()->ModuleUnitMove()->SetIsMoveAble(false);
  std::vector<const SummonUnitBase*> thieves;
  for (int i = 0; i < 4; ++i) thieves.push_back(&AddDummy(kSpot));
  RunSeconds(2);
  EXPECT_EQ(SeenAt(boss), kSpot);
  for (const SummonUnitBase* thief : thieves) {
    EXPECT_EQ(thief->object().Position(), kSpot);
    for (const SummonUnitBase* other : thieves) EXPECT_TRUE(thief == other || Distance(SeenAt(*thief), SeenAt(*other)) > 0.3f);
  }
}

TEST_F(FighterLooksTest, AFigureWearsAnEffectOnceUntilTheLastWhoAskedLetsGo) {
  const Effect burn("status/burn");
  Object& thief = AddDummy({8, -2}).object();
  const Ref<Object> flames = ParticleManager::InstantiateParticle(burn, thief);
  ASSERT_TRUE(flames);
  EXPECT_EQ(ParticleManager::InstantiateParticle(burn, thief), flames.Get());
  ParticleManager::DestroyParticle(flames);
  RunSeconds(1);
  EXPECT_TRUE(flames);
  ParticleManager::DestroyParticle(flames);
  RunSeconds(1);
  EXPECT_FALSE(flames);
}

TEST_F(HitDisplayTest, TheNumbersOfAVolleyKeepApartOnTheScreenAndACriticalHitGetsThrough) {
  Screen::SetWatched(true);
  const Rect view = Camera::Main->View();
  Object& unit = Root().AddChild("Unit", {view.Max().x - 0.1f, 0});
  std::set<DamageIndicateUI*> labels;
  for (int hit = 0; hit < 25; ++hit) {
    labels.insert(DamageIndicator::Instance->DamageIndicate({100, false, ""}, unit));
    if (hit % 5 == 0) RunSeconds(0.05f);
  }
  DamageIndicateUI* critical = DamageIndicator::Instance->DamageIndicate({150, true, ""}, unit);
  ASSERT_TRUE(critical);
  labels.insert(critical);
  RunSeconds(0.2f);

  std::erase_if(labels, [](const DamageIndicateUI* label) { return !label || !label->object().IsActive(); });
  EXPECT_GE(labels.size(), 2u);
  EXPECT_TRUE(labels.contains(critical));
  for (const DamageIndicateUI* label : labels) {
    EXPECT_LE(label->Area().Max().x, view.Max().x);
    for (const DamageIndicateUI* other : labels) EXPECT_TRUE(label == other || !label->Area().Overlaps(other->Area()));
  }
}

TEST_F(HitDisplayTest, ABattleGoesTheSameWhetherItIsWatchedOrNotAndLeavesNoEffectBehind) {
  const auto play = [this](bool watched) {
    RestartGame({.dataFolder = TempFolder() / (watched ? "watched" : "blind"), .assetFolder = {}, .contentFolder = {}, .seed = 7});
    Screen::SetWatched(watched);
    HeadlessPlayer player;
    player.PlayBattle();
    const BattleReport report = player.PlayBattle();
    return std::tuple(report.seconds, report.castleHealth, report.coinsOwned);
  };
  const auto blind = play(false);
  EXPECT_EQ(play(true), blind);
  RunSeconds(2);
  EXPECT_THAT(ParticleManager::Instance->object().Children(), testing::IsEmpty());
}

}  // namespace
