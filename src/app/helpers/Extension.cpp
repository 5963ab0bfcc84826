#include "app/helpers/Extension.h"

#include "engine/core/Object.h"

#include "app/scenes/BattleModeSingleton.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/random/RandomSystemSeed.h"
#include "engine/data/DateTime.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

namespace Extension {

int detail::DrawWeight(int total) { return RandomSystemSeed::RandomRange(SeedType::WeightSelect, 0, total); }

bool IsTrigger(float probability, SeedType seedType) { return RandomSystemSeed::Random(seedType, probability); }

std::vector<int> RandomIndexSelects(int count, SeedType seedType, int selectAmount) {
  std::vector<int> picked;
  if (selectAmount >= count) {
    for (int index = 0; index < count; ++index) picked.push_back(index);
    return picked;
  }
  const int triesPerPick = selectAmount + 21;
  for (int pick = 0; pick < selectAmount; ++pick) {
    for (int tries = 0; tries < triesPerPick; ++tries) {
      const int index = std::min(pick + RandomSystemSeed::RandomRange(seedType, 0, count), count - 1);
      if (std::ranges::find(picked, index) != picked.end()) continue;
      picked.push_back(index);
      break;
    }
  }
  return picked;
}

ModifyStatsType ConvertElementToMod(Elements elements) {
  if (elements < Elements::Physical || elements > Elements::Thunder) return ModifyStatsType::Physical;
  return static_cast<ModifyStatsType>(static_cast<int>(ModifyStatsType::Physical) + static_cast<int>(elements));
}

BuffType GetBuffType(ModifyStatsType modifyStatsType) {
  using enum ModifyStatsType;
  const auto within = [&](ModifyStatsType first, ModifyStatsType last) { return modifyStatsType >= first && modifyStatsType <= last; };
  if (within(None, SkillCost) || within(Physical, Thunder)) return BuffType::Stats;
  return within(ModToPhysical, ModToThunder) ? BuffType::ModElementDamage : BuffType::System;
}

ProcAttack ElementAutoToProc(Elements elements) {
  switch (elements) {
    case Elements::Fire:
      return ProcAttack::Burn;
    case Elements::Water:
      return ProcAttack::Slow;
    case Elements::Poison:
      return ProcAttack::Poison;
    case Elements::Light:
      return ProcAttack::Blind;
    case Elements::Thunder:
      return ProcAttack::ChainLightning;
    default:
      return ProcAttack::None;
  }
}

// The conversions stand in the order of the elements.
ProcAttack ModStatsToProc(ModifyStatsType modifyStats) {
  return ElementAutoToProc(static_cast<Elements>(static_cast<int>(modifyStats) - static_cast<int>(ModifyStatsType::ModToPhysical)));
}

std::vector<const DataAbility*> SortAbility(std::span<const DataAbility* const> abilities) {
  std::vector<const DataAbility*> sorted;
  for (AbilityType type : {AbilityType::NormalAttack, AbilityType::PassiveAbility, AbilityType::ActiveAbility}) {
    std::ranges::copy(AbilitySort(abilities, type), std::back_inserter(sorted));
  }
  return sorted;
}

std::vector<const DataAbility*> AbilitySort(std::span<const DataAbility* const> abilities, AbilityType abilityType) {
  std::vector<const DataAbility*> group;
  for (const DataAbility* ability : abilities | std::views::reverse) {
    if (ability && ability->abilityType == abilityType) group.push_back(ability);
  }
  std::ranges::stable_sort(group, {}, &DataAbility::skillID);
  return group;
}

bool IsCurrentBattleMode(BattleMode battleMode) { return BattleModeSingleton::Instance().BattleMode() == battleMode; }

Tween SliderBarUpdate(Image& fill, float starter, float end, float duration, std::function<void()> zeroCallback) {
  const Tween glide = Tween::Value(fill, starter, end, duration, [&fill](float value) { fill.fill = value; });
  return end <= 0 && starter > 0 && zeroCallback ? glide.OnComplete(std::move(zeroCallback)) : glide;
}

void ClearCards(Object& list) {
  for (Object* card : list.Children()) card->SetActive(false);
  list.DestroyChildren();
}

}  // namespace Extension
