#include "town/coven/CountUnitKill.h"

#include "definitions/stores/ReadDataAllSummoned.h"
#include "engine/math/Numbers.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"

void CountUnitKill::UnitCount(std::string_view unitID) {
  const DataSummonedUnit* unit = ReadDataAllSummonedStore::Instance().Find(unitID);
  if (!unit || !unit->isEnemy || !SaveDataController::TemporarySave()) return;
  int& total = RecordOf(unit->unitID).AmountKills;
  total = Saturate<int>(int64_t{total} + 1);
}

int CountUnitKill::FindKillCount(std::string_view unitID) {
  const FB_CovenPlaceContainer* record = FindCovenPlaceContainerByID(unitID);
  return record ? record->AmountKills : 0;
}

FB_CovenPlaceContainer* CountUnitKill::FindCovenPlaceContainerByID(std::string_view enemyId) {
  FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document) return nullptr;
  const auto found = std::ranges::find(document->CovenPlaceContainers, enemyId, &FB_CovenPlaceContainer::UnitID);
  return found == document->CovenPlaceContainers.end() ? nullptr : &*found;
}

FB_CovenPlaceContainer& CountUnitKill::RecordOf(const std::string& enemyId) {
  if (FB_CovenPlaceContainer* record = FindCovenPlaceContainerByID(enemyId)) return *record;
  return SaveDataController::TemporarySave()->CovenPlaceContainers.emplace_back(FB_CovenPlaceContainer{enemyId, 0, "None"});
}
