#include "definitions/formulas/FormulaCurrency.h"

#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "player/units/MyPurchasedController.h"
#include "player/wallet/CurrencyStorages.h"

namespace FormulaCurrency {
namespace {

using AB = ABBalanceController;
using JMath::JRoundToInt;

constexpr int kMaxInt = std::numeric_limits<int>::max();
// Far beyond any play. It is there so that a damaged document's experience is not counted off for minutes.
constexpr int kLastPlayerLevel = 1'000'000;
constexpr float kExpGrowth = 0.8333333f;

float MultCurrencyUnit(UnitType unitType) {
  switch (unitType) {
    case UnitType::Castle:
      return 0.08f;
    case UnitType::Hero:
    case UnitType::TownArcher:
      return 0.1f;
    case UnitType::Leader:
      return 0.125f;
    case UnitType::Tower:
      return 0.115f;
    default:
      return 1;
  }
}

int Experience(RangeAmps FormulaRange::* table, float level, float scale) {
  return JRoundToInt(FormulaRange::Tune(table, std::pow(level, kExpGrowth) * scale + 50, level));
}

// A level that costs nothing ends the count: it could only come from a bad table, and the count would never end.
template <class Amount>
LevelsBought BuyLevels(Amount exp, int levelStart, int levelCap, int (*costOf)(float)) {
  LevelsBought bought;
  for (int level = levelStart; level < levelCap; ++level, ++bought.levels) {
    const int cost = costOf(static_cast<float>(level));
    if (cost <= 0 || !(exp >= static_cast<Amount>(bought.sumExp + cost))) break;
    bought.sumExp += cost;
  }
  return bought;
}

int FirstFormPrice(UnitType unitType, float initialCost, float initial) {
  const int price = RoundCurrency(JRoundToInt((initialCost == 0 ? 500 : initialCost) * initial));
  if (const auto* test = AB::InForce(&AB::balanceHeroPrice); test && unitType == UnitType::Hero) return test->GetCost(price);
  const auto* test = AB::InForce(&AB::priceMod);
  return test ? test->FinalCostMod(price) : price;
}

int PromotionPrice(UnitTier tier, const std::string& unitID, float initial) {
  const float crystals = DataUnitQuery::GetMaxTierUnit(unitID) == UnitTier::II ? 30 : tier == UnitTier::II ? 20 : 40;
  const int price = JRoundToInt(crystals * initial);
  const auto* test = AB::InForce(&AB::costPromote);
  return test ? test->FinalCostMod(price) : price;
}

Cost TimesTuned(const auto& price, int times, int currentLv, RangeAmps formula) {
  int amount = Saturate<int>(int64_t{price.cost} * times);
  if (!formula.empty()) amount = JRoundToInt(FormulaRange::GetAmpRange(static_cast<float>(amount), static_cast<float>(currentLv), formula));
  return {price.costType, amount, price.isRounded};
}

int WalletAmount(const auto& price) {
  return price.costType == CostType::Coin && !price.isRounded ? RoundCurrency(price.cost) : price.cost;
}

}  // namespace

int RoundCurrency(int value) { return Saturate<int>(int64_t{value} * 10); }
int RoundCurrency(const UnitCost& cost) { return WalletAmount(cost); }
int RoundCurrency(const Cost& cost) { return WalletAmount(cost); }

float CurrencyCore(float lv) { return FormulaRange::Tune(&FormulaRange::USE_FOR_CURRENCY_CORE_07, std::pow(lv * 100, 0.4f), lv); }

float CoreCal(float mainCore) { return mainCore * 100 + 200; }

int GetPoolCoinInWave(int wave) {
  const auto w = static_cast<float>(wave);
  return RoundCurrency(JRoundToInt(FormulaRange::Tune(&FormulaRange::USE_FOR_COIN_POOL_IN_WAVE_10, CoreCal(CurrencyCore(w)), w)));
}

int GetPoolEXPInWave(int wave) { return Experience(&FormulaRange::USE_FOR_EXP_POOL_IN_WAVE_08, static_cast<float>(wave), 4); }
int GetEXPLevelUp(float level) { return Experience(&FormulaRange::USE_FOR_EXP_LEVEL_UP_09, level, multExpLevelup); }
int GetEXPLevelUpGuild(float level) { return Experience(&FormulaRange::USE_FOR_EXP_LEVEL_UP_GUILD_21, level, multExpLevelup); }

int GetSumEXPLevelUP(int from, int to) {
  int64_t sum = 0;
  for (int level = from; level <= to; ++level) sum += GetEXPLevelUp(static_cast<float>(level));
  return Saturate<int>(sum);
}

LevelsBought MultiplyLevelUp(float exp, int levelStart) { return BuyLevels(exp, levelStart, kLastPlayerLevel, GetEXPLevelUp); }
LevelsBought MultiplyLevelUpGuild(float exp, int levelStart) { return BuyLevels(exp, levelStart, MAX_GUILD_LEVEL, GetEXPLevelUpGuild); }
int MultiplyLevelUp(int64_t exp) { return BuyLevels(exp, 1, kLastPlayerLevel, GetEXPLevelUp).levels; }

int GetCostUpgradeUnit(UnitType unitType, int level) {
  const auto lv = static_cast<float>(level);
  const float share =
      FormulaRange::GetAmpRange(MultCurrencyUnit(unitType), lv, FormulaRange::Instance().USE_FOR_COST_UPGRADE_UNIT(unitType));
  const int price = RoundCurrency(
      JRoundToInt(FormulaRange::Tune(&FormulaRange::USE_FOR_COST_UPGRADE_ALL_UNIT_11, share * CoreCal(CurrencyCore(lv)), lv)));
  const auto* test = AB::InForce(&AB::costUpgrade);
  return test ? test->FinalCostMod(price) : price;
}

int PreCostUpgradeUnit(UnitType unitType, int startLevel, int amountNext) {
  int64_t total = 0;
  for (int i = 0; i < amountNext && total < kMaxInt; ++i) total += GetCostUpgradeUnit(unitType, startLevel + i);
  return Saturate<int>(total);
}

AffordableUpgrade UpgradeWithin(int64_t balance, UnitType unitType, int lvStart) {
  AffordableUpgrade reached{.level = lvStart};
  for (;; ++reached.level) {
    const int price = GetCostUpgradeUnit(unitType, reached.level);
    const int64_t total = int64_t{reached.sumCost} + price;
    if (price <= 0 || total >= balance || total > kMaxInt) return reached;
    reached.sumCost = static_cast<int>(total);
  }
}

AffordableUpgrade UpgradeUntilNoCurrency(CostType costType, UnitType unitType, int lvStart) {
  const CurrencyStorages* wallet = CurrencyStorages::Instance;
  return UpgradeWithin(wallet ? wallet->GetCurrentCurrency(costType) : 0, unitType, lvStart);
}

int GetCostUnitFirstPurchase(const DataUnitTier& current, float initialCost, const std::string& unitID, float initial) {
  return current.unitTier > UnitTier::I ? PromotionPrice(current.unitTier, unitID, initial)
                                        : FirstFormPrice(current.GetUnitType(), initialCost, initial);
}

bool IsPurchase(const ICostPurchase& costPurchase) {
  const UnitCost price = costPurchase.CostPurchase();
  return Cost(price.costType, RoundCurrency(price)).IsPayCost();
}

Cost UpgradeCostMult(const UnitCost& unitCost, int currentLv, RangeAmps formula) {
  return TimesTuned(unitCost, currentLv + 1, currentLv, formula);
}

Cost UpgradeCostMult(const Cost& unitCost, int currentLv, RangeAmps formula) {
  return TimesTuned(unitCost, currentLv + 1, currentLv, formula);
}

Cost UpgradeCostStep(const Cost& unitCost, int currentLv, int stepCount, RangeAmps formula) {
  return TimesTuned(unitCost, (currentLv + 1) / std::max(stepCount, 1) + 1, currentLv, formula);
}

float GetMinerPercent(int maxLevel, int currentLevel, float minPercent, float maxPercent) {
  return minPercent + (maxPercent - minPercent) * InverseLerp(0, static_cast<float>(maxLevel), static_cast<float>(currentLevel));
}

int GetCoinPerRound(float percent, float poolCoinInWave) { return JRoundToInt(JMath::JUnitPercent(percent) * poolCoinInWave); }

int GetCrystalPerRound(float probability, int amount) {
  return RandomSystemSeed::RandomPercent(SeedType::Normal, probability) ? amount : 0;
}

float GetMinerPerHour(float timePerRound, float currencyMinerReceive) {
  const float perHour = 3600 / timePerRound * currencyMinerReceive;
  return perHour > 10 ? std::rint(perHour) : perHour;
}

}  // namespace FormulaCurrency
