/*
 * Lets a headless player fight the first ten waves with many seeds and holds the averages against
 * a table of targets. Career plays a new game up to a given wave and adds each battle to a tally
 * per wave. One test reads those tallies, the other uses careers only as a run-up and then fights
 * the target wave once without abilities.
 */
#include "battle/waves/T_WaveControl.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "support/GameTest.h"

namespace {

constexpr int kSeeds = 50;
// In percentage points, for health and for tries won alike.
constexpr float kTolerance = 10;

// What the first ten waves are designed to feel like, in percent. Health is that of first tries, and a loss counts 0.
struct Target {
  int wave;
  float health;
  float healthWithoutAbilities;
  float triesWon;
};
constexpr Target kTargets[] = {{1, 100, 99, 100}, {2, 97, 91, 100}, {3, 89, 70, 100}, {5, 75, 29, 100}, {8, 67, 11, 99}, {10, 20, 0, 88}};

// Sums over all careers, which the tests divide. Health is added for first tries only, seconds for
// each try.
struct Tally {
  float health = 0;
  float seconds = 0;
  int tries = 0;
};

struct BalanceTest : GameTest, testing::WithParamInterface<size_t> {
  // A new player, who plays until `lastWave` is won.
  HeadlessPlayer Career(int seed, int lastWave, std::map<int, Tally>& tallies) {
    // Seed and last wave are both in the folder's name, so no career continues the save of
    // another.
    RestartGame({.dataFolder = TempFolder() / fmt::format("{}-{}", seed, lastWave), .seed = seed});
    HeadlessPlayer player;
    for (bool isFirstTry = true; T_WaveControl::CurrentWave() <= lastWave;) {
      const BattleReport report = player.PlayBattle();
      Tally& tally = tallies[report.wave];
      tally.health += isFirstTry ? report.castleHealth : 0;
      tally.seconds += report.seconds;
      ++tally.tries;
      // After a win the next battle is the first try at a new wave, after a loss it is a repeat.
      isFirstTry = report.won;
    }
    return player;
  }
};

TEST_F(BalanceTest, TheFirstWaveIsEasyAndTheTenthCanBeLost) {
  std::map<int, Tally> tallies;
  for (int seed = 1; seed <= kSeeds; ++seed) Career(seed, 10, tallies);
  for (const Target& target : kTargets) {
    const Tally& tally = tallies[target.wave];
    // Each career wins each of these waves once, so there are as many wins as seeds. 50 wins in 57
    // tries make 88 %.
    const float health = 100 * tally.health / kSeeds, triesWon = 100.f * kSeeds / tally.tries;
    fmt::print("wave {:2}: {:.0f} s, health {:.0f} %, tries won {:.0f} %\n", target.wave, tally.seconds / tally.tries, health, triesWon);
    EXPECT_NEAR(health, target.health, kTolerance) << "wave " << target.wave;
    EXPECT_NEAR(triesWon, target.triesWon, kTolerance) << "wave " << target.wave;
  }
}

TEST_P(BalanceTest, AbilitiesMatter) {
  const Target& target = kTargets[GetParam()];
  float health = 0;
  for (int seed = 1; seed <= kSeeds; ++seed) {
    std::map<int, Tally> tallies;
    // For wave 1 the last wave is 0, so no battle comes before the one that is measured.
    HeadlessPlayer player = Career(seed, target.wave - 1, tallies);
    player.usesAbilities = false;
    health += 100 * player.PlayBattle().castleHealth / kSeeds;
  }
  fmt::print("wave {:2}: health without abilities {:.0f} %\n", target.wave, health);
  EXPECT_NEAR(health, target.healthWithoutAbilities, kTolerance);
}

// The parameter is an index into the targets, but the test is named after the wave: index 5
// becomes 10.
INSTANTIATE_TEST_SUITE_P(Waves, BalanceTest, testing::Range<size_t>(0, std::size(kTargets)),
                         [](const auto& row) { return std::to_string(kTargets[row.param].wave); });

}  // namespace
