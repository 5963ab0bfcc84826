#include "framework/values/QxDice.h"

#include "engine/math/Random.h"
#include "framework/core/QxSingleton.h"

namespace QxDice {
namespace {

constexpr float kBelowTheEnd = 0.001f;

struct SeedList : QxSingleton<SeedList> {
  std::vector<float> values;
  size_t index = 0;
};

}  // namespace

void SetListForSeed(int seed, int poolSize) {
  SeedList& list = SeedList::Singleton();
  Random random(seed);
  list.index = 0;
  list.values.resize(std::max(poolSize, 0));
  std::ranges::generate(list.values, [&] { return random.Value(); });
  ResetEngineSeed();
}

float NextValue() {
  SeedList& list = SeedList::Singleton();
  if (list.values.empty()) SetListForSeed(99, 100);
  list.index = (list.index + 1) % list.values.size();
  return list.values[list.index];
}

void ResetEngineSeed() { Random::Rules().Seed(Random::NextSeed()); }

bool Roll(float probability) { return Random::Rules().Value() < probability; }

bool Roll(int probability) { return Random::Rules().Range(0, 100) < probability; }

bool SeededRoll(float probability) { return NextValue() < probability; }

bool SeededRoll(int probability) { return NextValue() * 100 < static_cast<float>(probability); }

int Range(int startIndex, int endIndex, float randValue) {
  if (endIndex <= startIndex) return startIndex;
  return startIndex + static_cast<int>((static_cast<double>(endIndex) - startIndex - kBelowTheEnd) * randValue);
}

float Range(float startIndex, float endIndex, float randValue) { return (endIndex - startIndex - kBelowTheEnd) * randValue + startIndex; }

int RegularRange(int startIndex, int endIndex) { return Range(startIndex, endIndex, Random::Rules().Value()); }

}  // namespace QxDice
