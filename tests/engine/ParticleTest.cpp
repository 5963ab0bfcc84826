#include "engine/particles/ParticleSystem.h"
#include "support/EngineTest.h"

namespace {

// Ten sparks at once and sixty a second, which live half a second.
struct ParticleTest : EngineTest {
  ParticleTest() {
    effect.emitters = {{.burst = 10, .rate = 60}};
    sparks = &Root().AddChild<ParticleSystem>("sparks", effect);
  }

  ParticleEffect effect;
  Ref<ParticleSystem> sparks;
};

TEST_F(ParticleTest, ClearedItGoesOn) {
  EXPECT_EQ(sparks->ParticleCount(), 10u);
  sparks->Clear();
  EXPECT_EQ(sparks->ParticleCount(), 0u);
  sparks->emissionRate = 2;
  RunSeconds(2);
  EXPECT_NEAR(sparks->ParticleCount(), 60, 2);

  sparks->object().SetActive(false);
  EXPECT_EQ(sparks->ParticleCount(), 0u);
}

TEST_F(ParticleTest, StoppedItBurnsOutAtItsOwnSpeedAndSaysSo) {
  int notices = 0;
  sparks->Finished.Add([&] { ++notices; });
  sparks->speed = 0.5f;
  sparks->Stop();
  RunSeconds(0.9f);
  EXPECT_EQ(notices, 0);
  RunSeconds(0.2f);
  EXPECT_EQ(notices, 1);
  EXPECT_FALSE(sparks);
}

}  // namespace
