#include "definitions/types/Cost.h"

#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "player/wallet/CurrencyStorages.h"

Cost::Cost(CostType costType, int cost, bool isRounded) : costType(costType), cost(cost), isRounded(isRounded) {
  if (!isRounded) RoundCost();
}

bool Cost::IsPayCost() const { return CurrencyStorages::Instance && CurrencyStorages::Instance->PayCostCurrency(costType, cost, true); }

void Cost::CostMult(float mult) { cost = JMath::JRoundToInt(static_cast<float>(cost) * mult); }

void Cost::CostAdd(int add) { cost = Saturate<int>(int64_t{cost} + add); }

void Cost::RoundCost() { cost = FormulaCurrency::RoundCurrency(cost); }

bool ICostPurchase::Purchase() const { return FormulaCurrency::IsPurchase(*this); }
