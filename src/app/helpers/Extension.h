#pragma once

#include <algorithm>
#include <functional>
#include <ranges>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "definitions/types/Stats2Chanel.h"

class Object;
class DataAbility;
class Image;
class Tween;

// Small look-ups, draws and conversions that every part of the game needs.
namespace Extension {

namespace detail {
// Lists hold records, pointers and Refs alike; this gives the record's address, or null.
template <class Entry>
auto* Address(Entry& entry) {
  if constexpr (requires { *entry; }) {
    return entry ? &*entry : nullptr;
  } else {
    return &entry;
  }
}

int DrawWeight(int total);
}  // namespace detail

// The first entry whose uniqueID() is `idFind`, or null.
template <std::ranges::range Collection>
auto* FindObjectIdentity(Collection& collection, std::string_view idFind) {
  for (auto& entry : collection) {
    if (auto* found = detail::Address(entry); found && found->uniqueID() == idFind) return found;
  }
  return decltype(detail::Address(*std::ranges::begin(collection))){};
}

// Destroys the objects of a list of components and empties the list.
template <class Card>
void ClearListCards(std::vector<Card>& cards) {
  for (const Card& card : cards | std::views::reverse) {
    if (card) card->object().Destroy();
  }
  cards.clear();
}

// The same for all children of a list. They only go at the end of the frame, and are hidden so as not to take new cards' places.
void ClearCards(Object& list);

// Draws one entry by its Weight(). If none has any weight it is the first; null only for an empty collection.
template <std::ranges::range Collection>
auto* WeightSelect(Collection& collection) {
  decltype(detail::Address(*std::ranges::begin(collection))) first = nullptr;
  int total = 0;
  for (auto& entry : collection) {
    if (!first) first = detail::Address(entry);
    total += detail::Address(entry)->Weight();
  }
  if (!first) return first;

  const int drawn = detail::DrawWeight(total);
  int sum = 0;
  for (auto& entry : collection) {
    const int weight = detail::Address(entry)->Weight();
    sum += weight;
    if (weight > 0 && sum > drawn) return detail::Address(entry);
  }
  return first;
}

// Different indices below `count`. It favours high ones and, with bad luck, gives fewer than asked for.
std::vector<int> RandomIndexSelects(int count, SeedType seedType, int selectAmount);

// Above 1 the probability is a percent, up to 1 a fraction.
bool IsTrigger(float probability, SeedType seedType);

// How much a unit matters as a target: its genre first, then its grade.
constexpr int WeightUnit(UnitGenre unitGenre, UnitValue unitValue) {
  return static_cast<int>(unitGenre) * 100 + (10 - static_cast<int>(unitValue)) * 10;
}

constexpr UnitTag GetOppositeTag(UnitTag unitTag) {
  return unitTag == UnitTag::Player ? UnitTag::Enemy : unitTag == UnitTag::Enemy ? UnitTag::Player : UnitTag::None;
}

ModifyStatsType ConvertElementToMod(Elements elements);
BuffType GetBuffType(ModifyStatsType modifyStatsType);
// The status effect that goes with an element.
ProcAttack ElementAutoToProc(Elements elements);
ProcAttack ModStatsToProc(ModifyStatsType modifyStats);

constexpr float Stats2ChanelToFloatPercentValueOnly(const Stats2Chanel& stats, float starter = 1) {
  return std::max(0.f, stats.mult + starter);
}
constexpr float Stats2ChanelToFloat(const Stats2Chanel& stats, float starter = 1) {
  return stats.flat * Stats2ChanelToFloatPercentValueOnly(stats, starter);
}

// Normal attacks, then passive, then active abilities, each group by id.
std::vector<const DataAbility*> SortAbility(std::span<const DataAbility* const> abilities);
std::vector<const DataAbility*> AbilitySort(std::span<const DataAbility* const> abilities, AbilityType abilityType);

// Outside the main scene the phase counts as None.
bool IsCurrentGameStateEqual(StateGame state);
inline bool IsCurrentGameStatNotEqual(StateGame state) { return !IsCurrentGameStateEqual(state); }
bool IsCurrentBattleMode(BattleMode battleMode);

// Glides a bar to a new fill. `zeroCallback` is called when it has run empty.
Tween SliderBarUpdate(Image& fill, float starter, float end, float duration = 0.5f, std::function<void()> zeroCallback = {});

}  // namespace Extension
