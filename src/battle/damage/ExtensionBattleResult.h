#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "battle/phases/BattleControllerBase.h"

// Damage added up by one of its ids or names. Equal totals stay in the order in which they were first met.
struct DamageSums {
  struct Entry {
    std::string id;
    int64_t total = 0;

    bool operator==(const Entry&) const = default;
  };

  std::vector<Entry> entries;
  int64_t sum = 0;
};

// The sums that the result screens show of one side's hits.
namespace ExtensionBattleResult {

// What `id` has dealt, by target, and what it has taken, by attacker; the largest first.
DamageSums SumAttack(std::string_view id, const MyDataGroup& hits);
DamageSums SumDamaged(std::string_view id, const MyDataGroup& hits);
// By the name of the skill, the smallest first.
DamageSums SkillDamageFilter(const MyDataGroup::Attacker& attacker);

struct Lifetimes {
  int count = 0;
  float averageSeconds = 0;
};
Lifetimes SumLifetimes(std::string_view id, std::span<const SummonTimeAndHp> records);

}  // namespace ExtensionBattleResult
