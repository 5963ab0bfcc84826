/*
 * Spends a balance on levels, either one step at a time in turn or, in GetAVGLv, as equal shares
 * first with the leftovers then going through RaiseInTurn. Both work on plain numbers and touch no
 * wallet; the caller does the paying.
 */
#include "devtools/simulate/MSimBase.h"

#include <algorithm>
#include <limits>

#include "definitions/formulas/FormulaCurrency.h"

namespace MSimBase {

int RaiseInTurn(std::span<Climber> climbers, std::int64_t balance, AtCap atCap) {
  // It is paid at once, and a payment is an int.
  balance = std::min<std::int64_t>(balance, std::numeric_limits<int>::max());
  int paid = 0;
  // capped counts the climbers found at their cap in the last round. PassOver goes on until all of
  // them are, EndAfterThisRound stops after the first round that meets one, and an empty span
  // never enters the loop.
  for (size_t capped = 0; capped < climbers.size() && (capped == 0 || atCap == AtCap::PassOver);) {
    capped = 0;
    for (Climber& climber : climbers) {
      if (climber.cap && climber.level >= *climber.cap) {
        ++capped;
        continue;
      }
      const int price = climber.price(climber.level);
      // The first step that is too dear ends everything, even if a later climber's would be
      // cheaper. A free step without a cap also ends it, since the loop could otherwise run
      // forever.
      if (price > balance - paid || (price <= 0 && !climber.cap)) return paid;
      paid += price;
      ++climber.level;
    }
  }
  return paid;
}

Spread GetAVGLv(std::span<const int> lvMembers, std::int64_t currency, UnitType unitType) {
  Spread spread;
  lvMembers = lvMembers.first(std::min(lvMembers.size(), spread.levels.size()));
  std::vector<Climber> members;
  for (const int level : lvMembers) {
    // Without members this division is not reached, and the result stays at zeros.
    const std::int64_t share = currency / std::ssize(lvMembers);
    const FormulaCurrency::AffordableUpgrade reached = FormulaCurrency::UpgradeWithin(share, unitType, level);
    members.push_back({reached.level, std::nullopt, std::bind_front(FormulaCurrency::GetCostUpgradeUnit, unitType)});
    spread.currencyLeft += share - reached.sumCost;
  }
  spread.currencyLeft -= RaiseInTurn(members, spread.currencyLeft, AtCap::PassOver);
  std::ranges::transform(members, spread.levels.begin(), &Climber::level);
  return spread;
}

}  // namespace MSimBase
