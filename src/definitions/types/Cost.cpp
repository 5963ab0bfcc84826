#include "definitions/types/Cost.h"

#include "definitions/formulas/FormulaCurrency.h"
#include "player/wallet/CurrencyStorages.h"

Cost::Cost(CostType costType, int cost, bool isRounded) : costType(costType), cost(cost), isRounded(isRounded) {
  if (!isRounded) RoundCost();
}

bool Cost::IsPayCost() const { return CurrencyStorages::Instance && CurrencyStorages::Instance->PayCostCurrency(costType, cost, true); }

void Cost::RoundCost() { cost = FormulaCurrency::RoundCurrency(cost); }

bool ICostPurchase::Purchase() const { return FormulaCurrency::IsPurchase(*this); }
