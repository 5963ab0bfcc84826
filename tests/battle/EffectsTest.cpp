/*
 * Runs the particle effects, the scenery and the auras with the screen marked as watched, without
 * which no effect is made. Living particle systems are counted in the object tree, which shows
 * both that something appears and that nothing stays behind. A static flag, true when effects are
 * off, is shared by the tests and is therefore put back after each one.
 */
#include "app/settings/OptionTestPerformance.h"
#include "battle/camera/EnvironmentVFXControl.h"
#include "battle/camera/Scenery.h"
#include "battle/effects/EffectServices.h"
#include "battle/effects/ParticleManager.h"
#include "battle/effects/VFXController.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "engine/draw/Screen.h"
#include "engine/math/Random.h"
#include "engine/particles/ParticleSystem.h"
#include "skills/effects/AuraVFXControl.h"
#include "support/EngineTest.h"

namespace {

class EffectsTest : public EngineTest {
 protected:
  EffectsTest() {
    Screen::SetWatched(true);
    AddEffectServices(Root());
  }
  ~EffectsTest() override { ParticleManager::isParticleEffect = false; }

  static size_t Showing() { return Root().GetAllInChildren<ParticleSystem>().size(); }

  Object& unit = Root().AddChild("Unit");
};

TEST_F(EffectsTest, EveryEffectShowsSomethingAndLeavesNothingBehind) {
  const auto effects = Assets::LoadAll<ParticleEffect>("effects");
  ASSERT_FALSE(effects.empty());
  // A copy of the generator for the game's rules, taken before any effect runs. Its next number is
  // compared at the end: an effect that drew from the rules' generator would change the course of
  // a battle.
  Random rules = Random::Rules();
  auto& bullet = unit.Add<VFXController>();
  for (const ParticleEffect* effect : effects) {
    SCOPED_TRACE(effect->AssetPath());
    for (const Emitter& emitter : effect->emitters) EXPECT_TRUE(emitter.sprite.Exists()) << emitter.sprite.Name();
    for (const Trail& trail : effect->trails) EXPECT_TRUE(trail.sprite.Exists()) << trail.sprite.Name();

    // The asset path includes the folder, while Effect expects the name without it.
    const Object* shown = bullet.Init(Effect(effect->AssetPath().substr(std::strlen("effects/"))));
    RunFrames(2);
    bullet.OnMoving();
    bullet.OnGround();
    bullet.OnExplode();
    RunFrames(2);
    // Particles have to appear exactly when the effect has emitters; one made only of trails shows
    // none.
    EXPECT_EQ(shown->Get<ParticleSystem>()->ParticleCount() > 0, !effect->emitters.empty());
    bullet.ClearParticleObj();
    // Clearing lets the effect run out, so up to twelve seconds are allowed for the last system to
    // vanish.
    EXPECT_TRUE(RunUntil([] { return Showing() == 0; }, 12));
  }
  EXPECT_EQ(Random::Rules().Next(), rules.Next());
}

TEST_F(EffectsTest, ALastingEffectGoesWithItsUnitAndEndsWhenThatLeaves) {
  // Ref turns empty once its object is destroyed, so it can be tested after the effect has gone.
  const Ref<Object> stars = ParticleManager::InstantiateParticle(Effect("status/stun"), unit);
  unit.SetPosition({3, 1});
  RunSeconds(5);
  ASSERT_TRUE(stars);
  EXPECT_EQ(stars->Position(), (Vec2{3, 1}));
  // The unit is only switched off, not destroyed, as happens to units that return to a pool.
  unit.SetActive(false);
  RunSeconds(1);
  EXPECT_FALSE(stars);
}

TEST_F(EffectsTest, TheSceneryLivesAndWithoutEffectsItsFiresArePictures) {
  AddCameraAndScenery(Root().AddChild("World"));
  const EnvironmentVFXControl& life = *EnvironmentVFXControl::Instance;
  const Object &cloud = *life.cloud.front(), &fire = *life.fireVFX.front(), &picture = *life.fireSprite.front();
  const float x = cloud.Position().x;
  RunSeconds(2);
  // The clouds drift by 0.06 a second.
  EXPECT_NEAR(cloud.Position().x - x, 0.12f, 0.01f);
  EXPECT_TRUE(life.leaves->IsActive() && fire.IsActive() && !picture.IsActive());

  Root().Add<OptionTestPerformance>().SetCloseVFX_4(true);
  // Clouds move on without effects; only the leaves stop, and the fires change to pictures.
  EXPECT_TRUE(cloud.IsActive() && picture.IsActive());
  EXPECT_FALSE(life.leaves->IsActive() || fire.IsActive());
}

TEST_F(EffectsTest, NothingIsMadeWhenEffectsAreOffOrNobodyWatches) {
  // Each reason is tried alone: first effects off on a watched screen, then effects on with nobody
  // watching.
  ParticleManager::isParticleEffect = true;
  EXPECT_FALSE(ParticleManager::InstantiateParticle(Effect("skills/dust")));
  ParticleManager::isParticleEffect = false;
  Screen::SetWatched(false);
  EXPECT_FALSE(ParticleManager::InstantiateParticle(Effect("skills/dust"), unit));
  EXPECT_EQ(Showing(), 0u);
}

TEST_F(EffectsTest, TimedAurasOverlapALastingOneStandsAloneAndNoneOutlastsTheBattle) {
  auto& aura = unit.Add<AuraVFXControl>();
  aura.prefabAuraObj = Effect("skills/aura");
  aura.ActivateAura(1);
  aura.ActivateAura(60);
  aura.ActivateAura(kWholeBattle);
  aura.ActivateAura(60);
  // Four requests leave three auras, so timed ones may run side by side but a lasting one does not
  // share with everything.
  EXPECT_EQ(Showing(), 3u);
  RunSeconds(2);
  // Only the aura of one second has run out by now.
  EXPECT_EQ(Showing(), 2u);
  AuraControlMaster::Instance->ClearAura();
  // Cleared auras fade, so they get a second to disappear.
  RunSeconds(1);
  EXPECT_EQ(Showing(), 0u);
}

}  // namespace
