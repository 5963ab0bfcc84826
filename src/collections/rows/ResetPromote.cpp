// The way back from a promotion, which DataUnitQuery declares.

#include "collections/rows/TierUnitCollector.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/wallet/CurrencyStorages.h"

namespace DataUnitQuery {
namespace {

const DataUnitTier* OwnedFirstForm(const UnitPromoteFamily& family) {
  const DataUnitTier* first = family[UnitPromoteFamily::kFirstForm];
  return first && PlayerContainer::Instance && PlayerContainer::Instance->LoadPlayerContainer(first->unitID, first->GetUnitType())
             ? first
             : nullptr;
}

}  // namespace

bool CheckResetPromote(const DataUnitTier& data) {
  const DataUnitTier* first = OwnedFirstForm(GetFamily(data));
  return first && first->unitID != data.unitID;
}

bool ResetPromote(const DataUnitTier& data, TierUnitCollector& controller) {
  const UnitPromoteFamily family = GetFamily(data);
  const DataUnitTier* first = OwnedFirstForm(family);
  if (!first || !CurrencyStorages::Instance->PayCostCurrency(CostType::Crystal, FixedCost::PROMOTE_PRICE)) return false;

  // Another promoted form than this one may be the one that stands on the castle.
  const UIUnitSlot* placed = controller.CheckFamilyDeployed(data);
  controller.RemoveUnitOnSlot(placed && placed->data != first ? *placed->data : data);
  for (const DataUnitTier* member : GetAllUnitInFamily(family)) {
    if (member != first) PlayerContainer::Instance->RemovePlayerContainer(member->unitID, data.GetUnitType());
  }
  PlayerPromoteSave::Instance->RemovePromoteData(data);
  PlayerContainer::Instance->SavePlayerContainer(data.GetUnitType());
  return true;
}

}  // namespace DataUnitQuery
