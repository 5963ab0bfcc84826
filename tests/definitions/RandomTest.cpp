/*
 * Draws many times from the seeded random helpers and compares the results with what chance and
 * fixed settings should give. Shares of successes are measured over thousands of rolls, so they
 * are checked with a tolerance, while bounds and seeds are checked exactly. The tests of seeds go
 * through ChooseSeed and change a settings component added to the engine's root.
 */
#include <set>

#include "definitions/random/GameSystemSeed.h"
#include "definitions/random/RandomSystemSeed.h"
#include "support/EngineTest.h"

namespace {

using RandomSystemSeed::RandomRange;
using SeededDrawTest = EngineTest;

double ShareOfSuccesses(auto probability) {
  // A share near one half has a standard error of about 0.008 at 4000 rolls, so the tolerance of
  // 0.025 is some three times that. Fewer rolls would need a wider tolerance.
  constexpr int kRolls = 4000;
  int successes = 0;
  for (int i = 0; i < kRolls; ++i) successes += RandomSystemSeed::Random(SeedType::Normal, probability);
  return static_cast<double>(successes) / kRolls;
}

TEST_F(SeededDrawTest, UpToOneAChanceIsAFractionAndAboveAPercent) {
  const std::pair<float, double> floats[] = {{0, 0}, {0.3f, 0.3}, {1, 1}, {30, 0.3}, {100, 1}};
  for (const auto& [probability, share] : floats) EXPECT_NEAR(ShareOfSuccesses(probability), share, 0.025) << probability;
  // The type of the argument decides: a float 1 is certain, an int 1 is one in a hundred. 150 is
  // held at certainty.
  const std::pair<int, double> wholes[] = {{1, 0.01}, {50, 0.5}, {100, 1}, {150, 1}};
  for (const auto& [percent, share] : wholes) EXPECT_NEAR(ShareOfSuccesses(percent), share, 0.025) << percent;
}

TEST_F(SeededDrawTest, WholeNumbersStayBelowTheUpperBound) {
  std::set<int> drawn;
  for (int i = 0; i < 100; ++i) drawn.insert(RandomRange(SeedType::Normal, 0, 3));
  EXPECT_THAT(drawn, testing::ElementsAre(0, 1, 2));
  EXPECT_EQ(RandomRange(SeedType::Normal, 5, 5), 5);
}

TEST_F(SeededDrawTest, WhichSeedWins) {
  EXPECT_EQ(GameSystemSeed::ChooseSeed(SeedType::Critical, 7), 7);

  auto& settings = Root().Add<GameSystemSeed>();
  // A seed of 0 asks for the fixed one of its type. Any other seed, like 7, beats that, and only
  // isFixAllSeed beats both.
  settings.fixSeeds = {{SeedType::Critical, 5}};
  EXPECT_EQ(GameSystemSeed::ChooseSeed(SeedType::Critical, 0), 5);
  EXPECT_EQ(GameSystemSeed::ChooseSeed(SeedType::Critical, 7), 7);
  EXPECT_NE(GameSystemSeed::ChooseSeed(SeedType::Proc, 0), GameSystemSeed::ChooseSeed(SeedType::Proc, 0));

  settings.isFixAllSeed = true;
  settings.seedFixed = 9;
  EXPECT_EQ(GameSystemSeed::ChooseSeed(SeedType::Critical, 7), 9);
}

TEST_F(SeededDrawTest, FreshSeedsAllDiffer) {
  const std::vector<int> seeds = SeedRandomFixed::GenerateSeeds();
  EXPECT_EQ(std::set(seeds.begin(), seeds.end()).size(), 50u);
}

}  // namespace
