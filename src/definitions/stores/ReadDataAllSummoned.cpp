#include "definitions/stores/ReadDataAllSummoned.h"

#include "definitions/abilities/DataAbility.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllTower.h"

namespace {

using Units = ReadDataAllSummonedStore::Array;

Units Keeping(Units units, auto condition) {
  std::erase_if(units, [&](const DataSummonedUnit* unit) { return !condition(*unit); });
  return units;
}

DataUnitUtility::SummonPairs PairsOf(const auto& store) {
  DataUnitUtility::SummonPairs pairs;
  for (const DataUnit* unit : store.ArrayData()) {
    std::vector<std::string> summoned = DataUnitUtility::ListSummoned(unit->dataAbilityUnits);
    if (!summoned.empty()) pairs.emplace(unit->unitID, std::move(summoned));
  }
  return pairs;
}

}  // namespace

ReadDataAllSummonedStore::ReadDataAllSummonedStore()
    : DefinitionList(Keeping(LoadUsable<DataSummonedUnit>(path), [](const auto& unit) { return unit.unitGenre != UnitGenre::WorldBoss; })) {
}

Units ReadDataAllSummonedStore::GetSummonedGroup(bool isEnemy) const {
  return Keeping(ArrayData(), [&](const auto& unit) { return unit.isEnemy == isEnemy; });
}

Units ReadDataAllSummonedStore::ListUnlock(UnitGenre genre, int wave) const {
  return Keeping(ArrayData(), [&](const auto& unit) {
    return unit.isEnemy && unit.unitGenre == genre && ABBalanceController::UnlockWaveOf(unit) <= wave;
  });
}

DataUnitUtility::SummonPairs DataUnitUtility::PairSummonedUnitWithType(UnitType unitType) {
  switch (unitType) {
    case UnitType::Hero:
      return PairsOf(ReadDataAllHeroStore::Instance());
    case UnitType::Tower:
      return PairsOf(ReadDataAllTowerStore::Instance());
    case UnitType::Leader:
      return PairsOf(ReadDataAllLeaderStore::Instance());
    default:
      return {};
  }
}

std::vector<std::string> DataUnitUtility::ListSummoned(const std::vector<const DataAbility*>& abilities) {
  std::vector<std::string> ids;
  for (const DataAbility* ability : abilities) {
    if (!ability || ability->skillType != SkillType::Summon) continue;
    if (const DataSummonedUnit* summoned = ability->GetData().dataTypeSummonSkill.dataSummoned) ids.push_back(summoned->unitID);
  }
  return ids;
}

void ReadDataAllSummoned::OnCreate() {
  Instance = this;
  for (UnitType type : {UnitType::Hero, UnitType::Tower, UnitType::Leader}) pairs_[type] = DataUnitUtility::PairSummonedUnitWithType(type);
}

const DataUnitUtility::SummonPairs* ReadDataAllSummoned::PairWith(UnitType unitType) const {
  const auto found = pairs_.find(unitType);
  return found == pairs_.end() ? nullptr : &found->second;
}
