/*
 * Holds the formulas for waves, stats, damage, rewards and prices to worked numbers. The fixture
 * empties the tuning tables, and a test that is about tuning puts its own in. Most formulas are
 * plain functions of their arguments, but the tuning tables and the battle mode are shared state
 * that changes results. Random results are tested over many draws, with bounds wide enough for
 * chance.
 */
#include <set>

#include "app/helpers/JMath.h"
#include "app/scenes/BattleModeSingleton.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/formulas/FormulaSkill.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/ManualWaveCollector.h"
#include "definitions/waves/WavePlayListData.h"
#include "support/EngineTest.h"

namespace {

using namespace FormulaCalculate;
using namespace FormulaCurrency;
using namespace FormulaEnemyWave;
using namespace FormulaUnitStats;
using testing::FieldsAre;

// The bare formulas: the game's tuning tables are left out, so balancing never changes these numbers.
class FormulasTest : public EngineTest {
 protected:
  // The base class is constructed first, so this replaces the tables that are in place after it.
  // GoogleTest makes a new fixture for each test, so tables set by one test are gone before the
  // next begins.
  FormulasTest() { FormulaRange::ResetInstance(std::span<const DataRangeFormula* const>()); }
};

TEST_F(FormulasTest, TheFirstPieceThatHoldsTunesAValue) {
  // The fields are from, to, addition and factor. Both ends belong to the range, so 20 still takes
  // the first piece: 7 * 2 + 1 = 15. A factor of 0 leaves the value unmultiplied, as in 7 + 5 = 12
  // at 20.5, and an upper end of 0 means no end.
  const std::vector<FormulaRangeAmp> table{{10, 20, 1, 2}, {15, 30, 5, 0}, {100, 0, 0, 3}};
  const struct {
    float x, tuned, factor, addition;
  } cases[] = {{9, 7, 1, 0}, {10, 15, 2, 1}, {20, 15, 2, 1}, {20.5f, 12, 1, 5}, {99, 7, 1, 0}, {100, 21, 3, 0}, {1e6f, 21, 3, 0}};
  for (const auto& [x, tuned, factor, addition] : cases) {
    EXPECT_EQ(FormulaRange::GetAmpRange(7, x, table), tuned) << x;
    EXPECT_EQ(FormulaRange::GetMultRange(x, table), factor) << x;
    EXPECT_EQ(FormulaRange::GetAddRange(x, table), addition) << x;
  }

  // With both ends at 0 a piece fits any value, even a negative one, and hides the pieces after
  // it.
  const std::vector<FormulaRangeAmp> catchAll{{0, 0, 0, 2}, {1, 5, 0, 9}};
  EXPECT_EQ(FormulaRange::GetAmpRange(7, -3, catchAll), 14);
  EXPECT_EQ(FormulaRange::GetAmpRange(7, 3, catchAll), 14);
}

TEST_F(FormulasTest, TheFirstEnabledTableOfAKeyCounts) {
  std::array<DataRangeFormula, 3> tables;
  // The tables get the factors 2, 3 and 4. With the first one disabled the second counts, so the
  // 150 of wave 1 becomes 450.
  for (float factor = 2; DataRangeFormula& table : tables) {
    table.key = "USE_FOR_POWER_WAVE_ENEMIES_00";
    table.RANGE_AMPs = {{.multiply = factor++}};
  }
  tables[0].isDisable = true;
  FormulaRange::ResetInstance(std::vector<const DataRangeFormula*>{&tables[0], &tables[1], &tables[2]});
  EXPECT_EQ(GetMaxPowerInWave_2(1), 450);
}

TEST_F(FormulasTest, Waves) {
  // The rows pair boss waves with the waves after them. A boss wave has more power, so it falls
  // from 7484 to 6326 between waves 100 and 101, and the number of enemies is 200 at both 10000
  // and 10001.
  const struct {
    int wave, power, enemies, subWaves, elites, bosses, bossSubWave;
  } cases[] = {{1, 150, 21, 10, 8, 0, 7},    {10, 917, 24, 9, 9, 1, 6},          {100, 7484, 68, 9, 9, 1, 6},
               {101, 6326, 69, 10, 8, 0, 7}, {10000, 841741, 200, 10, 10, 1, 7}, {10001, 703608, 200, 10, 8, 0, 7}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.wave);
    EXPECT_EQ(GetMaxPowerInWave_2(c.wave), c.power);
    EXPECT_EQ(GentAmountEnemyInWave(c.wave), c.enemies);
    EXPECT_EQ(GetAmountSubWave(c.wave), c.subWaves);
    EXPECT_EQ(GetAmountEliteInWave(c.wave), c.elites);
    EXPECT_EQ(GetAmountBossInWave(c.wave), c.bosses);
    EXPECT_EQ(GetSubWaveBoss(c.subWaves), c.bossSubWave);
  }
  EXPECT_EQ(GentAmountEnemyInWave(99), 59);
  // The share of a small sub-wave is rounded up to one enemy, as 21 / 55 would leave none, while
  // its share of the power may be 0.
  EXPECT_EQ(GetAmountUnitInSubWave(1, 21, 55), 1);
  EXPECT_EQ(GetPowerInSubWave(1, 21, 55), 0);
  EXPECT_EQ(AdditionTimeSubWaveSpawnDelay(5000, 2), 4);
  EXPECT_EQ(AdditionTimeSubWaveSpawnDelay(50000, 2), 6);
  // Nothing is added before wave 200. From there the addition grows with the wave, so a wave a
  // hundred times later adds a hundred times as much.
  for (const auto& [wave, more] : {std::pair{199, 0.f}, {200, 40}, {20000, 4000}})
    EXPECT_FLOAT_EQ(AddPowerRelationTimeSubWave(wave, 100), more) << wave;
}

// The expected values are those of wave or level 1, so callers may pass 0 or a negative number
// without getting a power or cost below the first.
TEST_F(FormulasTest, WavesAndLevelsBelowOneCountAsOne) {
  EXPECT_EQ(GetMaxPowerInWave_2(0), 150);
  EXPECT_EQ(GetEnemyLevel(-3), 1);
  EXPECT_EQ(PowerUnitOnLevel(0, UnitType::Hero), 100);
  EXPECT_EQ(PowerToLevelRoughly(7, UnitType::Summon), 1);
  EXPECT_EQ(GetManaPoolPlayerOnLevel(500, 0), 250);
  EXPECT_EQ(GetManaRegenPlayerOnLevel(1, 0), 1);
}

TEST_F(FormulasTest, AHandMadeSubWaveGetsItsShareOfTheWavesPower) {
  DataSummonedUnit enemy;
  enemy.ratioStats.powerOnUnit = 50;
  // Wave 10 has 9 sub-waves, and their numbers add up to the 45. The ninth gets about 183 of the
  // power, 3.67 enemies of 50, which comes to 4. The entry without an enemy makes no set.
  const ManualSubWaveEnemySet manual{.subWave = 9,
                                     .manualEnemies = {{.enemy = &enemy, .isOverrideLevel = true, .level = 1},
                                                       {},
                                                       {.enemy = &enemy, .isOverrideAmountPerRound = true, .amountPerRound = 7}}};
  const std::vector<EnemySet> sets = ManualSubWaveToEnemySets(manual, 10);
  ASSERT_EQ(sets.size(), 2u);
  EXPECT_EQ(sets[0].power, 50);
  EXPECT_EQ(sets[0].amountPerRound, 4);  // 9/45 of 917, in enemies of 50.
  EXPECT_EQ(sets[1].level, GetEnemyLevel(10));
  // The 4 enemies worked out above and the 7 set by hand; the empty second sub-wave adds nothing.
  EXPECT_EQ((WavePlayListDataType{10, {{sets}, {}}}.SumAmount()), 11);
}

TEST_F(FormulasTest, PowerGrowsWithTheLevelAndMoreSlowlyAboveTheCap) {
  const std::pair<float, float> cases[] = {{1, 100},          {2, 121.5443f},     {10, 193.217f},
                                           {9999, 10098.67f}, {10000, 10099.34f}, {10001, 10109.34f}};
  for (const auto& [level, power] : cases) {
    EXPECT_NEAR(PowerUnitOnLevel(level, UnitType::Hero), power, 0.01);
    // Converting back must return to the starting level. The rows around 10000 matter most, as the
    // gain per level changes there and both directions have to switch at the same point.
    EXPECT_NEAR(PowerToLevelRoughly(PowerUnitOnLevel(level, UnitType::Hero), UnitType::Hero), level, 0.02);
  }
}

TEST_F(FormulasTest, Mana) {
  const struct {
    float level, pool, regeneration, skillCost;
  } cases[] = {{1, 250, 1, 70}, {2, 410, 2, 100}, {10, 930, 8, 210}};
  for (const auto& [level, pool, regeneration, skillCost] : cases) {
    EXPECT_EQ(GetManaPoolPlayerOnLevel(500, level), pool);
    EXPECT_EQ(GetManaRegenPlayerOnLevel(1, level), regeneration);
    EXPECT_EQ(GetSkillCostOnLevel(50, level), skillCost);
  }
  EXPECT_EQ(GetSkillCostOnLevel(0, 10), 0);
  // In this mode a skill costs its base value whatever the level, so 55 stays 55 at level 10.
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::PVPMode);
  EXPECT_EQ(GetSkillCostOnLevel(55, 10), 55);
}

TEST_F(FormulasTest, WhatAFireHitOfAHundredTakes) {
  // Defence 1 is neutral and each tenth above it takes away a tenth, down to a quarter of the hit.
  // The defence effect shifts it first: 1.3 - 0.2 = 1.1 leaves 90. The bonuses are added together
  // and not multiplied: 1.5 leaves 50, and 50 * (1 + 0.2 + 0.5) = 85.
  const std::pair<Protection, int> cases[] = {{{}, 100},
                                              {{.defense = 2}, 25},
                                              {{.defense = 0.5f}, 150},
                                              {{.weakness = Elements::Fire}, 150},
                                              {{.weakness = Elements::Water}, 100},
                                              {{.procDamagePercent = 20}, 120},
                                              {{.defense = 1.3f, .procDefensePercent = -20}, 90},
                                              {{.defense = 1.5f, .procDamagePercent = 20, .weakness = Elements::Fire}, 85},
                                              {{.procDamagePercent = -200}, 0}};
  for (const auto& [protection, taken] : cases) EXPECT_NEAR(DamageThrough(protection, 100, Elements::Fire), taken, 0.001);
  // A hit that does damage takes at least 1, however strong the defence, but a hit of 0 stays 0.
  EXPECT_EQ(DamageThrough({.defense = 1.6f}, 1, Elements::Fire), 1);
  EXPECT_EQ(CastleDamageThrough(1.6f, 1, 0, 50), 1);
  EXPECT_EQ(CastleDamageThrough(1, 0, 0, 50), 0);
}

TEST_F(FormulasTest, ChangesOfAStatMultiply) {
  using Changes = std::vector<ContainerValueOperate>;
  const std::pair<Changes, float> cases[] = {
      {{}, 40}, {{{5, 0, {}}}, 45}, {{{0, 150, {}}, {0, 50, {}}}, 30}, {{{1, 200, {}}, {2, 0, {}}, {-4, 100, {}}}, 79}};
  for (const auto& [changes, sum] : cases) EXPECT_EQ(GetSumModifyStat(40, changes), sum);
}

TEST_F(FormulasTest, NoiseTakesUpToATwentieth) {
  std::set<int> drawn;
  // With six possible results, 300 draws make it all but certain that each one turns up, provided
  // they are about equally likely.
  for (int i = 0; i < 300; ++i) drawn.insert(DamageNoise(100));
  EXPECT_THAT(drawn, testing::ElementsAre(95, 96, 97, 98, 99, 100));
}

TEST_F(FormulasTest, CriticalHitsAreCappedAtFourInFive) {
  int criticals = 0;
  for (int i = 0; i < 2000; ++i) criticals += CastleDamageThrough(1, 100, 95, 50) == 150;
  // A chance of 95 counts as 80, so 1600 of 2000 are expected. The standard deviation is about 18,
  // which puts the bounds more than three of them away.
  EXPECT_NEAR(criticals, 1600, 60);
}

TEST_F(FormulasTest, SummonedUnitsGetAShareOfTheirSummonersStats) {
  const DataSummonedUnit fox;
  const DataTypeSkill skill{.percentSkillDamageBase = 50, .additonalSkillDamageBase = 10, .dataTypeSummonSkill = {&fox}};
  const DataTypeSummonUnit unit = FormulaSkill::GetSummonedUnitStats(skill, 1000, 10, 50, 2000);
  // The damage is 50 percent of the summoner's 1000 plus the fixed 10.
  EXPECT_THAT(unit.dynamicStats, FieldsAre(510, 5050));
  EXPECT_EQ(unit.unitCriChance, 15);
  EXPECT_EQ(unit.unitCriDamage, 35);
  EXPECT_EQ(FormulaSkill::AddRepairRateSkill(5000, 2), 52);
  EXPECT_EQ(FormulaSkill::AddCastleBarrier(5000, 100, 10), 600);
}

TEST_F(FormulasTest, RewardsAndExperience) {
  EXPECT_EQ(GetPoolCoinInWave(1), 8310);
  EXPECT_EQ(GetPoolCoinInWave(10), 17850);
  EXPECT_EQ(GetPoolCoinInWave(1000), 102000);
  EXPECT_EQ(GetPoolEXPInWave(10), 77);
  EXPECT_EQ(GetEXPLevelUp(10), 323);
  EXPECT_EQ(GetSumEXPLevelUP(1, 2), 211);
  EXPECT_EQ(GetSumEXPLevelUP(3, 2), 0);
  // Level 1 costs 90 and level 2 costs 121. With 200 the second is out of reach and only 90 is
  // used, while exactly 211 pays for both.
  EXPECT_THAT(MultiplyLevelUp(200, 1), FieldsAre(1, 90));
  EXPECT_THAT(MultiplyLevelUp(211, 1), FieldsAre(2, 211));
  EXPECT_EQ(MultiplyLevelUpGuild(1e9f, 238).levels, 2);
}

TEST_F(FormulasTest, TheHarmonicSumCountsWavesAsTheTableTunesThem) {
  EXPECT_FLOAT_EQ(JMath::JSumHarmonicNumber(0, 4, 2), 1 + 1 / 4.f + 1 / 9.f + 1 / 16.f);
  DataRangeFormula twice;
  twice.key = "USE_FOR_EXP_POOL_IN_WAVE_08";
  twice.RANGE_AMPs = {{.multiply = 2}};
  FormulaRange::ResetInstance(std::vector<const DataRangeFormula*>{&twice});
  // The table doubles the waves before they are inverted, so waves 1 and 2 give 1/2 + 1/4.
  EXPECT_FLOAT_EQ(JMath::JSumHarmonicNumber(1, 2, 1), 0.75f);
}

TEST_F(FormulasTest, LevelUpPrices) {
  const std::pair<UnitType, int> cases[] = {
      {UnitType::Hero, 830}, {UnitType::TownArcher, 830}, {UnitType::Castle, 660}, {UnitType::Tower, 960}, {UnitType::Leader, 1040}};
  for (const auto& [type, price] : cases) EXPECT_EQ(GetCostUpgradeUnit(type, 1), price) << EnumName(type);

  const int twoLevels = PreCostUpgradeUnit(UnitType::Hero, 1, 2);
  // The budget has to be larger than the price: exactly the price of two levels buys one, and one
  // coin more buys both. The result holds the level reached and what was spent.
  EXPECT_THAT(UpgradeWithin(twoLevels, UnitType::Hero, 1), FieldsAre(2, 830));
  EXPECT_THAT(UpgradeWithin(twoLevels + 1, UnitType::Hero, 1), FieldsAre(3, twoLevels));
  EXPECT_EQ(UpgradeCostMult(UnitCost{CostType::Coin, 50, false}, 2, {}).cost, 1500);
  EXPECT_EQ(UpgradeCostStep({CostType::Crystal, 2}, 9, 5, {}).cost, 6);
}

TEST_F(FormulasTest, SumsOfPricesStopAtTheLargestAmountThatCanBePaid) {
  const AffordableUpgrade reached = UpgradeWithin(std::numeric_limits<int64_t>::max(), UnitType::Hero, 1);
  EXPECT_GT(reached.sumCost, 2'147'000'000);
  // The last argument is the last level paid for, one below the level reached. One level further
  // the sum no longer fits an int, and it stops at the largest value instead of wrapping round.
  EXPECT_EQ(PreCostUpgradeUnit(UnitType::Hero, 1, reached.level - 1), reached.sumCost);
  EXPECT_EQ(PreCostUpgradeUnit(UnitType::Hero, 1, reached.level), std::numeric_limits<int>::max());
}

TEST_F(FormulasTest, FirstFormsCostCoinsAndPromotionsCrystals) {
  const struct {
    const char* id;
    float unitPrice;
    // Without a unit price the first form costs 5000, and with 800 it costs ten times that. The
    // promoted forms are priced by tier, 20 and then 40.
    int price;
  } cases[] = {{"h001t1c1", 0, 5000}, {"h001t1c1", 800, 8000}, {"h001t2c1", 800, 20}, {"h001t3c1", 800, 40}};
  for (const auto& [id, unitPrice, price] : cases)
    EXPECT_EQ(GetCostUnitFirstPurchase(*Assets::Load<DataPlayerHero>(id), unitPrice, id), price);
}

}  // namespace
