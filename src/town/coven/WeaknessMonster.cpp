#include "town/coven/WeaknessMonster.h"

#include <algorithm>
#include <cctype>

#include "definitions/units/DataSummonedUnit.h"
#include "player/document/CloudRecords.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/coven/CountUnitKill.h"

bool WeaknessMonster::CanHaveWeakness(const DataSummonedUnit& enemy) {
  return enemy.unitGenre != UnitGenre::Boss && enemy.unitGenre != UnitGenre::WorldBoss;
}

std::vector<Elements> WeaknessMonster::LoadWeaknessMonster(std::string_view id) const {
  const FB_CovenPlaceContainer* record = CountUnitKill::FindCovenPlaceContainerByID(id);
  if (!record) return {};
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  for (const Elements element : kElements)
    if (std::ranges::equal(record->Weakness, EnumName(element), {}, lower, lower)) return {element};
  return {};
}

bool WeaknessMonster::Assign(const DataSummonedUnit& enemy, Elements element) {
  if (!CanHaveWeakness(enemy) || IsWeakTo(enemy.unitID, element)) return false;
  if (!CurrencyStorages::Instance->PayCostCurrency(CostType::Crystal, kCrystals)) return false;
  CountUnitKill::RecordOf(enemy.unitID).Weakness = EnumName(element);
  return true;
}
