#include "definitions/random/RandomSystemSeed.h"

#include <algorithm>

#include "app/helpers/JDebug.h"
#include "definitions/random/GameSystemSeed.h"
#include "engine/math/Random.h"

namespace {

// Each draw has a generator of its own, so a fixed seed leaves no trace in the draws that follow.
Random Seeded(SeedType seedType, int seedOverwrite) { return Random(GameSystemSeed::ChooseSeed(seedType, seedOverwrite)); }

}  // namespace

bool RandomSystemSeed::Random(SeedType seedType, float probability, int seedOverwrite) {
  ::Random random = Seeded(seedType, seedOverwrite);
  return (probability > 1 ? static_cast<float>(random.Range(0, 100)) : random.Value()) < probability;
}

bool RandomSystemSeed::Random(SeedType seedType, int probability, int seedOverwrite) {
  // As a fraction, more than 100 % would be taken for a percent again and come out as next to never.
  return Random(seedType, static_cast<float>(probability) / (probability > 100 ? 1 : 100), seedOverwrite);
}

bool RandomSystemSeed::RandomPercent(SeedType seedType, float probability, int seedOverwrite) {
  return RandomRange(seedType, 0.f, 100.f, seedOverwrite) < probability;
}

float RandomSystemSeed::RandomRange(SeedType seedType, float min, float max, int seedOverwrite) {
  return Seeded(seedType, seedOverwrite).Range(min, max);
}

int RandomSystemSeed::RandomRange(SeedType seedType, int min, int max, int seedOverwrite) {
  return Seeded(seedType, seedOverwrite).Range(min, max);
}

int SeedRandomFixed::GenerateSeed() {
  const int seed = Random::NextSeed();
  return seed != 0 ? seed : 1;
}

std::vector<int> SeedRandomFixed::GenerateSeeds() {
  std::vector<int> seeds(amount);
  std::ranges::generate(seeds, GenerateSeed);
  return seeds;
}

void SeedRandomFixed::PrintSeeds() {
  std::string line;
  for (const int seed : GenerateSeeds()) line += fmt::format(",{}", seed);
  JDebug::SetMessage(line);
}
