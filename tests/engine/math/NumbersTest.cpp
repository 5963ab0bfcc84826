#include "engine/math/Numbers.h"

#include <gtest/gtest.h>

#include <climits>
#include <cmath>
#include <set>

#include "engine/math/Random.h"

namespace {

// Stored seeds depend on this sequence: these are the upper halves of the algorithm's published first outputs.
TEST(RandomTest, TheSequenceNeverChanges) {
  Random random(0);
  EXPECT_EQ(random.Next(), 0xE220A839u);
  EXPECT_EQ(random.Next(), 0x6E789E6Au);
}

TEST(RandomTest, TheRulesDrawTheSameWhateverTheEffectsDraw) {
  Random::SeedAll(7);
  const auto first = std::pair(Random::Rules().Next(), Random::NextSeed());
  Random::SeedAll(7);
  Random::Effects().Next();
  EXPECT_EQ(std::pair(Random::Rules().Next(), Random::NextSeed()), first);
}

TEST(RandomTest, WholeNumbersLeaveOutTheUpperBound) {
  Random random(1);
  std::set<int> seen;
  for (int i = 0; i < 100; ++i) seen.insert(random.Range(-1, 2));
  EXPECT_EQ(seen, (std::set{-1, 0, 1}));
  EXPECT_EQ(random.Range(5, 5), 5);
  EXPECT_EQ(random.Range(5, 2), 5);
}

TEST(NumbersTest, SaturateIsDefinedForEveryValue) {
  EXPECT_EQ(Saturate<int>(NAN), 0);
  EXPECT_EQ(Saturate<int>(2147483648.f), INT_MAX);
  EXPECT_EQ(Saturate<int>(-INFINITY), INT_MIN);
  EXPECT_EQ(Saturate<int>(int64_t{1} << 40), INT_MAX);
  EXPECT_EQ(Saturate<unsigned>(-1), 0u);
  EXPECT_EQ(Saturate<int>(-2.9f), -2);
}

}  // namespace
