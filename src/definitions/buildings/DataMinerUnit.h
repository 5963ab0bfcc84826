#pragma once

#include <string>

#include "engine/data/Assets.h"
#include "engine/data/Enum.h"
#include "engine/draw/Sprite.h"
#include "engine/figures/Figure.h"

ENUM(AdditionalCurrency, None, Crystal, BlackCrystal);

// A kind of worker in the mine. Each pair of values is for the mine's first level and for its last.
class DataMinerUnit : public Asset {
 public:
  std::string unitName;
  std::string unitID;
  float minPercentCoinPerRound = 0;
  float maxPercentCoinPerRound = 0;
  AdditionalCurrency additionalCurrency = AdditionalCurrency::None;
  int amountPerRound = 0;
  float minPercentage = 0;
  float maxPercentage = 0;
  Sprite spriteImage;
  Figure figure;

  const std::string& uniqueID() const { return unitID; }

  FIELDS(unitName, unitID, minPercentCoinPerRound, maxPercentCoinPerRound, additionalCurrency, amountPerRound, minPercentage, maxPercentage,
         spriteImage, figure);
};
