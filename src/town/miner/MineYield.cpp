#include "town/miner/MineYield.h"

#include <algorithm>
#include <cmath>

#include "definitions/buildings/DataMinerUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/math/Numbers.h"

float MineYield::CoinPercent(const DataMinerUnit& type) const {
  return FormulaCurrency::GetMinerPercent(maxMinerLevel, level, type.minPercentCoinPerRound, type.maxPercentCoinPerRound);
}

int MineYield::CoinPerRound(const DataMinerUnit& type) const {
  return FormulaCurrency::GetCoinPerRound(CoinPercent(type), static_cast<float>(pool));
}

float MineYield::CrystalChance(const DataMinerUnit& type) const {
  if (type.additionalCurrency != AdditionalCurrency::Crystal || type.amountPerRound <= 0) return 0;
  return FormulaCurrency::GetMinerPercent(maxMinerLevel, level, type.minPercentage, type.maxPercentage);
}

int MineYield::CoinLimit() const { return FormulaCurrency::GetCoinPerRound(percentCoinLimit, static_cast<float>(pool)); }

void MineStore::AddRounds(const MineYield& yield, const DataMinerUnit& type, double rounds) {
  coins = std::min(Saturate<int>(coins + std::rint(rounds * yield.CoinPerRound(type))), yield.CoinLimit());

  const float chance = yield.CrystalChance(type);
  // A full store ends the rolling, or a year away would take as many rolls as it has minutes.
  for (double round = 0; chance > 0 && round < rounds && crystals < MineYield::crystalLimit; ++round)
    crystals = std::min(crystals + FormulaCurrency::GetCrystalPerRound(chance, type.amountPerRound), MineYield::crystalLimit);
}
