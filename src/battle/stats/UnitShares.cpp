#include "battle/stats/UnitShares.h"

#include "battle/stats/StatsUnitController.h"

void UnitShares::Set(StatsUnitController& unit, float share) {
  std::erase_if(shares_, [&](const Share& held) { return !held.unit || held.unit == &unit; });
  if (share != 0) shares_.push_back({&unit, share});
}

float UnitShares::SumOf(UnitTag side) const {
  float sum = 0;
  for (const Share& held : shares_)
    if (held.unit && held.unit->unitTag == side) sum += held.amount;
  return sum;
}
