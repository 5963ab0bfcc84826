/*
 * Folds lists of hits into totals for each id. The two sums by unit share one filter and differ in
 * which field must match and which names the entry; the sum by skill takes all hits of one
 * attacker. Entries are gathered in the order they are met and then sorted stably, so the walking
 * order decides between equals.
 */
#include "battle/damage/ExtensionBattleResult.h"

#include <algorithm>
#include <functional>
#include <ranges>

namespace ExtensionBattleResult {
namespace {

using Field = std::string DamagedData::*;

void Add(DamageSums& sums, const std::string& id, int volume) {
  // A new id gets an entry that starts at 0, so both cases can add to it alike.
  const auto known = std::ranges::find(sums.entries, id, &DamageSums::Entry::id);
  (known != sums.entries.end() ? *known : sums.entries.emplace_back(DamageSums::Entry{id})).total += volume;
  sums.sum += volume;
}

DamageSums SumWhere(const MyDataGroup& hits, Field chosen, std::string_view id, Field addedBy) {
  DamageSums sums;
  for (const MyDataGroup::Attacker& attacker : hits.damagesSort) {
    // Within an attacker the last stored hit comes first, which settles the order of equal totals.
    for (const DamagedData& hit : attacker.hits | std::views::reverse) {
      if (hit.*chosen == id) Add(sums, hit.*addedBy, hit.volume);
    }
  }
  std::ranges::stable_sort(sums.entries, std::greater{}, &DamageSums::Entry::total);
  return sums;
}

}  // namespace

DamageSums SumAttack(std::string_view id, const MyDataGroup& hits) {
  return SumWhere(hits, &DamagedData::attacker, id, &DamagedData::damaged);
}

DamageSums SumDamaged(std::string_view id, const MyDataGroup& hits) {
  return SumWhere(hits, &DamagedData::damaged, id, &DamagedData::attacker);
}

DamageSums SkillDamageFilter(const MyDataGroup::Attacker& attacker) {
  DamageSums sums;
  for (const DamagedData& hit : attacker.hits) Add(sums, hit.skill, hit.volume);
  std::ranges::stable_sort(sums.entries, {}, &DamageSums::Entry::total);
  return sums;
}

Lifetimes SumLifetimes(std::string_view id, std::span<const SummonTimeAndHp> records) {
  int count = 0;
  float seconds = 0;
  for (const SummonTimeAndHp& record : records) {
    if (record.summonId != id) continue;
    ++count;
    seconds += record.timeOnBattle;
  }
  // Without a matching record the average is 0, not a division by zero; lifetimes of 4 and 8
  // seconds give {2, 6}.
  return {count, count == 0 ? 0 : seconds / static_cast<float>(count)};
}

}  // namespace ExtensionBattleResult
