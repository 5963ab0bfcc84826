#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "definitions/types/Cost.h"

class DataUnitTier;
struct FormulaRangeAmp;

// The economy: what a wave pays, and what levels, units and buildings cost.
namespace FormulaCurrency {

inline constexpr float multExpLevelup = 40;
inline constexpr int MAX_GUILD_LEVEL = 240;

// Prices are written as a tenth of what they cost. Of whole prices, only coins that are not marked as rounded are multiplied.
int RoundCurrency(int value);
int RoundCurrency(const UnitCost& cost);
int RoundCurrency(const Cost& cost);

// Wave rewards and level-up prices both grow along this curve, which keeps them in step.
float CurrencyCore(float lv);
float CoreCal(float mainCore);
int GetPoolCoinInWave(int wave);
int GetPoolEXPInWave(int wave);

int GetEXPLevelUp(float level);
int GetEXPLevelUpGuild(float level);
// Of all the levels from `from` to `to`, both included.
int GetSumEXPLevelUP(int from, int to);

struct LevelsBought {
  int levels = 0;
  int64_t sumExp = 0;
};
LevelsBought MultiplyLevelUp(float exp, int levelStart);
LevelsBought MultiplyLevelUpGuild(float exp, int levelStart);
// The levels that a total of experience buys from level 1.
int MultiplyLevelUp(int64_t exp);

// Coins for the step from `level` to the next.
int GetCostUpgradeUnit(UnitType unitType, int level);
int PreCostUpgradeUnit(UnitType unitType, int startLevel, int amountNext);

struct AffordableUpgrade {
  int level = 0;  // The level that is reached.
  int sumCost = 0;
};
// How far a balance gets. A total that would take the very last coin is not bought.
AffordableUpgrade UpgradeWithin(int64_t balance, UnitType unitType, int lvStart);
AffordableUpgrade UpgradeUntilNoCurrency(CostType costType, UnitType unitType, int lvStart);

// Coins for a first form, crystals for a promotion.
int GetCostUnitFirstPurchase(const DataUnitTier& current, float initialCost, const std::string& unitID, float initial = 1);

// Pays, and returns whether it did.
bool IsPurchase(const ICostPurchase& costPurchase);

// The price of a building's next level: rising with every level, or with every `stepCount` levels.
Cost UpgradeCostMult(const UnitCost& unitCost, int currentLv, std::span<const FormulaRangeAmp> formula);
Cost UpgradeCostMult(const Cost& unitCost, int currentLv, std::span<const FormulaRangeAmp> formula);
Cost UpgradeCostStep(const Cost& unitCost, int currentLv, int stepCount, std::span<const FormulaRangeAmp> formula);

float GetMinerPercent(int maxLevel, int currentLevel, float minPercent, float maxPercent);
int GetCoinPerRound(float percent, float poolCoinInWave);
// Rolls for the crystals of one round.
int GetCrystalPerRound(float probability, int amount);
float GetMinerPerHour(float timePerRound, float currencyMinerReceive);

}  // namespace FormulaCurrency
