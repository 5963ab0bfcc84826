// The way back from a promotion, which DataUnitQuery declares.

#include "collections/rows/TierUnitCollector.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/wallet/CurrencyStorages.h"

namespace DataUnitQuery {
namespace {

bool IsOwned(const DataUnitTier* form) { return form && form->CurrentLevel() > 0; }

// None unless the first form is owned too: it keeps the family's level.
std::vector<const DataUnitTier*> OwnedPromotions(const DataUnitTier& member) {
  const UnitPromoteFamily family = GetFamily(member);
  if (!IsOwned(family[UnitPromoteFamily::kFirstForm])) return {};
  std::vector<const DataUnitTier*> forms = GetAllUnitInFamily(family);
  std::erase_if(forms, [](const DataUnitTier* form) { return form->unitTier == UnitTier::I || !IsOwned(form); });
  return forms;
}

}  // namespace

bool CheckResetPromote(const DataUnitTier& data) { return data.unitTier != UnitTier::I && !OwnedPromotions(data).empty(); }

bool ResetPromote(const DataUnitTier& data, TierUnitCollector& controller) {
  const std::vector<const DataUnitTier*> promotions = OwnedPromotions(data);
  if (promotions.empty() || !CurrencyStorages::Instance->PayCostCurrency(CostType::Crystal, FixedCost::PROMOTE_PRICE)) return false;

  // The family keeps its place, whichever of its forms stands there.
  const UIUnitSlot* placed = controller.CheckFamilyDeployed(data);
  if (placed && placed->data->unitTier != UnitTier::I) controller.Equip(*GetFamily(data)[UnitPromoteFamily::kFirstForm], placed->sort);
  for (const DataUnitTier* form : promotions) PlayerContainer::Instance->RemovePlayerContainer(form->unitID, data.GetUnitType());
  PlayerPromoteSave::Instance->RemovePromoteData(data);
  PlayerContainer::Instance->SavePlayerContainer(data.GetUnitType());
  controller.SaveFormat();
  return true;
}

}  // namespace DataUnitQuery
