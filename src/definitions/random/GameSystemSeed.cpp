#include "definitions/random/GameSystemSeed.h"

#include "engine/math/Random.h"

int GameSystemSeed::ChooseSeed(SeedType seedType, int seedOverwrite) {
  const GameSystemSeed* settings = Instance;
  if (settings && settings->isFixAllSeed) return settings->seedFixed;
  if (seedOverwrite != 0) return seedOverwrite;
  if (settings) {
    for (const FixSeed& fixed : settings->fixSeeds) {
      if (fixed.isFix == seedType) return fixed.seed;
    }
  }
  return Random::NextSeed();
}
