#pragma once

#include <vector>

#include "engine/data/Assets.h"

// The price and the chance of the enhance levels up to `maxStep`.
struct EnhanceStep {
  int maxStep = 0;
  int cost0 = 0;          // Half the coins.
  int cost1 = 0;          // Shards of the piece's tier.
  float enhanceRate = 0;  // Above 1 a percent, up to 1 a fraction.

  FIELDS(maxStep, cost0, cost1, enhanceRate);
};

// The numbers of enhancing, breaking down and selling.
class DataItemGenerate : public Asset {
 public:
  // After so many failures in a row the next attempt succeeds.
  int S_UPGRADE_SOFT_PITY = 30, A_ENHANCE_SOFT_PITY = 20, B_ENHANCE_SOFT_PITY = 15, C_ENHANCE_SOFT_PITY = 10, D_ENHANCE_SOFT_PITY = 5;
  std::vector<EnhanceStep> enhanceStep_S, enhanceStep_A, enhanceStep_B, enhanceStep_C, enhanceStep_D;
  // The fewest shards that a piece breaks into; the most is the number of the tier below.
  int S_Disintegrate = 3, A_Disintegrate = 6, B_Disintegrate = 9, C_Disintegrate = 12, D_Disintegrate = 15;
  // What a piece sells for, of its price. Anywhere near 100 the forge would mint coins, and loot would pay ten times what the waves do.
  int percentSellEquipment = 5;

  FIELDS(S_UPGRADE_SOFT_PITY, A_ENHANCE_SOFT_PITY, B_ENHANCE_SOFT_PITY, C_ENHANCE_SOFT_PITY, D_ENHANCE_SOFT_PITY, enhanceStep_S,
         enhanceStep_A, enhanceStep_B, enhanceStep_C, enhanceStep_D, S_Disintegrate, A_Disintegrate, B_Disintegrate, C_Disintegrate,
         D_Disintegrate, percentSellEquipment);
};
