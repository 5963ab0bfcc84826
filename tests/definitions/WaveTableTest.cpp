#include "battle/stats/UnitCalcStats.h"
#include "battle/waves/WaveGenerate.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataSummonedUnit.h"
#include "support/EngineTest.h"

namespace {

using WaveTableTest = EngineTest;

struct WaveTotals {
  int enemies = 0;
  double health = 0;
  double coins = 0;
};

// The kinds of enemy are drawn, so health and coins are means.
WaveTotals Measure(const WaveGenerate& generator, int wave) {
  constexpr int kDraws = 100;
  WaveTotals totals;
  for (int draw = 0; draw < kDraws; ++draw) {
    const WavePlayListDataType list = generator.GetMonsterWave(wave, BattleMode::Wave);
    totals.enemies = list.SumAmount();
    for (const SubWaveEnemySet& subWave : list.subWaveEnemySet) {
      for (const EnemySet& set : subWave.enemies) {
        const double share = static_cast<double>(set.amountPerRound) / kDraws;
        totals.health += share * UnitCalcStats::CalcHP(set.enemy->GetData(), UnitTag::Enemy, set.enemy->ratioStats, set.power).flat;
        totals.coins += share * set.coinValue;
      }
    }
  }
  return totals;
}

// The game was balanced for these numbers. Whoever changes them on purpose should play the waves again (./run --headless --waves).
TEST_F(WaveTableTest, WavesAreAsLargeAndPayAsMuchAsPlanned) {
  // One battle in five pays half its pool on top.
  constexpr double kWithLuckyBattles = 1.1;
  const struct {
    int wave, enemies, coins, percentWon;
  } planned[] = {{1, 22, 9300, 100},   {2, 22, 11300, 100},  {3, 21, 12800, 100}, {5, 24, 15200, 100}, {8, 23, 17900, 95},
                 {10, 23, 19500, 88},  {15, 24, 22100, 92},  {20, 23, 23400, 72}, {30, 27, 28800, 88}, {50, 27, 45400, 93},
                 {100, 32, 60900, 80}, {150, 32, 78800, 91}, {200, 32, 84200, 79}};

  const WaveGenerate& generator = Root().Add<WaveGenerate>();
  fmt::print("wave  enemies  health of all   coins  (planned)\n");
  for (const auto& [wave, enemies, coins, percentWon] : planned) {
    const WaveTotals totals = Measure(generator, wave);
    const double earned = totals.coins * kWithLuckyBattles;
    fmt::print("{:4}  {:7}  {:13.0f}  {:6.0f}  ({})\n", wave, totals.enemies, totals.health, earned, coins);
    EXPECT_EQ(totals.enemies, enemies) << "wave " << wave;
    // The planned coins are a mean over all tries, and a lost try pays only for the enemies that fell.
    EXPECT_THAT(coins, testing::AllOf(testing::Le(earned * 1.02), testing::Ge(earned * 0.98 * percentWon / 100))) << "wave " << wave;
  }
}

TEST_F(WaveTableTest, TheFirstLevelsCostWhatWasPlanned) {
  EXPECT_EQ(FormulaCurrency::GetCostUpgradeUnit(UnitType::Hero, 1), 830);
  EXPECT_EQ(FormulaCurrency::GetCostUpgradeUnit(UnitType::TownArcher, 1), 1660);
  EXPECT_EQ(FormulaCurrency::GetCostUpgradeUnit(UnitType::Castle, 1), 1000);
}

}  // namespace
