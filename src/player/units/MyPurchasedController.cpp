#include "player/units/MyPurchasedController.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/JDebug.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataUnitTier.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/wallet/CurrencyStorages.h"

bool MyPurchasedController::PurchasedUnit(const DataUnitTier& data, int cost) {
  if (!CurrencyStorages::Instance->PayCostCurrency(data.unitTier == UnitTier::I ? CostType::Coin : CostType::Crystal, cost)) return false;
  PlayerContainer::Instance->AddPlayerContainer({.ID = data.unitID}, data.GetUnitType());
  PlayerPromoteSave::Instance->AddPromoteData(data);
  JDebug::SetMessageColor("Purchased  " + data.unitID, JDebug::kGreen);
  if (cost != 0) PlayerHistory::Note("Purchased Unit  " + data.unitID);
  return true;
}

bool MyPurchasedController::PurchasedBuilding(const std::string& id, int cost, BuildingType buildingType, CostType costType) {
  if (!CurrencyStorages::Instance->PayCostCurrency(costType, cost)) return false;
  PlayerContainer::Instance->AddBuildingPlayerContainer({id}, buildingType);
  PlayerHistory::Note("Purchased Building  " + id);
  return true;
}

int MyPurchasedController::UnitPricePurchase(const DataUnitTier& data) {
  return FormulaCurrency::GetCostUnitFirstPurchase(data, static_cast<float>(data.unitPrice), data.unitID);
}
