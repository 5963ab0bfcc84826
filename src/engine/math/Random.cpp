#include "engine/math/Random.h"

namespace {

Random rules, effects, seeds;

}  // namespace

Random& Random::Rules() { return rules; }
Random& Random::Effects() { return effects; }
int Random::NextSeed() { return static_cast<int>(seeds.Next()); }

void Random::SeedAll(int64_t seed) {
  Random source(seed);
  for (Random* stream : {&rules, &effects, &seeds}) {
    const uint64_t high = source.Next();
    stream->state_ = high << 32 | source.Next();
  }
}
