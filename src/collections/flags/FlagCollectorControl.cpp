#include "collections/flags/FlagCollectorControl.h"

#include <ranges>

#include "collections/flags/Flag.h"
#include "collections/flags/UIFlagSkillIcon.h"
#include "definitions/stores/ReadDataAllFlag.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/unlocks/DataUnitUnlock.h"

void FlagCollectorControl::OnCreate() {
  OrnamentCollector::OnCreate();
  Instance = this;
}

std::span<const int> FlagCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_FLAG; }

std::vector<const DataPurchasable*> FlagCollectorControl::Catalogue() const {
  std::vector flags = ReadDataAllFlag::Instance->AllFlags_A;
  DataUnitQuery::SortOwnedFirst(flags);
  return {flags.begin(), flags.end()};
}

std::optional<Exhibit> FlagCollectorControl::ExhibitOf(std::string_view id) const {
  const DataPlayerFlag* flag = ReadDataAllFlagStore::Instance().Find(id);
  if (!flag) return std::nullopt;
  return Exhibit{.id = flag->unitID, .name = flag->unitName, .description = flag->detail, .colours = Elements::Water}.LookLike(*flag);
}

Object& FlagCollectorControl::CreateClone(Object& place) const {
  return Instantiate(ReadDataAllFlag::Instance->basePrefab, place).object();
}

void FlagCollectorControl::InitFlag() {
  for (const UIOrnamentSlot* slot : slots | std::views::reverse) {
    if (!slot->IsUse()) continue;
    Flag& flag = *slot->current->Get<Flag>();
    flag.Init();
    if (uiFlagSkillIcon) uiFlagSkillIcon->Init(flag);
  }
}
