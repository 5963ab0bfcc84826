#include "definitions/waves/DataSpecialEnemies.h"

#include "app/helpers/Extension.h"
#include "definitions/units/DataSummonedUnit.h"

std::vector<const DataSummonedUnit*> DataSpecialEnemies::FilterOutForNormalWave(const std::vector<const DataSummonedUnit*>& units) const {
  std::vector<const DataSummonedUnit*> ordinary;
  for (const DataSummonedUnit* unit : units | std::views::reverse) {
    const auto listsIt = [unit](const auto* list) { return Extension::FindObjectIdentity(*list, unit->unitID) != nullptr; };
    if (unit && std::ranges::none_of(std::array{&onlyBossSkill, &onlyBossWave, &onlyMap, &onlyEvent}, listsIt)) ordinary.push_back(unit);
  }
  return ordinary;
}
