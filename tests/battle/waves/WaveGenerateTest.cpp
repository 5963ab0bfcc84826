/*
 * Turns wave recipes into play lists and checks how many units of which kind land in each
 * sub-wave. Most tests go through Generate, which fills in the sizes of the recipe and asks the
 * generator for a list; Counts and Kinds then reduce that list to plain numbers and names that can
 * be compared. The last two tests call the coin distribution and the drawing of kinds directly.
 */
#include "battle/waves/WaveGenerate.h"

#include "battle/waves/CalcEnemyWave.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/waves/ManualWaveCollector.h"
#include "support/EngineTest.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

namespace {

const DataSummonedUnit* Enemy(std::string_view id) { return ReadDataAllSummonedStore::Instance().Find(id); }

// How many units each sub-wave has, of one genre or of all.
std::vector<int> Counts(const WavePlayListDataType& list, std::optional<UnitGenre> genre = {}) {
  std::vector<int> counts;
  for (const SubWaveEnemySet& subWave : list.subWaveEnemySet) {
    int& count = counts.emplace_back();
    // Without a genre each entry counts. With one, the others add 0, so a sub-wave that has none
    // of them still keeps its place in the result.
    for (const EnemySet& entry : subWave.enemies) count += !genre || entry.enemy->unitGenre == genre ? entry.amountPerRound : 0;
  }
  return counts;
}

std::vector<std::pair<std::string, int>> Kinds(const std::vector<EnemySet>& entries) {
  std::vector<std::pair<std::string, int>> kinds;
  for (const EnemySet& entry : entries) kinds.emplace_back(entry.enemy->unitID, entry.amountPerRound);
  return kinds;
}

struct WaveGenerateTest : EngineTest {
  WaveGenerate& generator = Root().AddChild<WaveGenerate>("waves");
  // Declared after the generator because it is made by it.
  WaveRecipe recipe = generator.RecipeOf(20);

  WavePlayListDataType Generate(int subWaves, int places, int elites = 0, int bosses = 0) {
    // Only these four fields are overwritten, so what a test has set before, such as the unlock or
    // the hand-made wave, stays in force.
    std::tie(recipe.subWaves, recipe.places, recipe.elites, recipe.bosses) = std::tie(subWaves, places, elites, bosses);
    return generator.GetMonsterWave(recipe, BattleMode::Wave);
  }
};

TEST_F(WaveGenerateTest, AWaveSwellsTowardsItsEndAndElitesTakeOrdinaryPlaces) {
  const WavePlayListDataType list = Generate(10, 60, 8);
  // The counts add up to the 60 places, not to 68: the 8 elites are among them.
  EXPECT_THAT(Counts(list), ElementsAre(1, 2, 3, 4, 5, 7, 8, 9, 10, 11));
  EXPECT_THAT(Counts(list, UnitGenre::Elite), ElementsAre(0, 1, 1, 1, 1, 1, 1, 1, 1, 0));
}

TEST_F(WaveGenerateTest, TheBossComesAloneUnlessThereIsOnlyOneSubWave) {
  const WavePlayListDataType eight = Generate(8, 36, 0, 1);
  // The boss is added to the places, 36 + 1 = 37, and the ordinary units are moved out of its
  // sub-wave rather than dropped.
  EXPECT_THAT(Counts(eight), ElementsAre(2, 3, 4, 5, 6, 1, 8, 8));
  EXPECT_THAT(Counts(eight, UnitGenre::Boss), ElementsAre(0, 0, 0, 0, 0, 1, 0, 0));

  const WavePlayListDataType one = Generate(1, 5, 0, 1);
  EXPECT_THAT(Counts(one), ElementsAre(6));
  EXPECT_THAT(Counts(one, UnitGenre::Boss), ElementsAre(1));
}

TEST_F(WaveGenerateTest, AWaveBeforeAllUnlocksAndWithoutPowerCanStillBeFought) {
  recipe.enemyUnlock = 0;
  recipe.totalPower = 0;
  const WavePlayListDataType list = Generate(1, 3, 1, 1);
  // Three places and a boss make four units, and with nothing unlocked all of them are e001. The
  // power is held at 1 although the recipe has none to give.
  EXPECT_THAT(Kinds(list.subWaveEnemySet[0].enemies), ElementsAre(Pair("e001", 1), Pair("e001", 3)));
  EXPECT_EQ(list.subWaveEnemySet[0].enemies[0].power, 1);
}

TEST_F(WaveGenerateTest, HandMadeSubWavesWithOneNumberAreJoined) {
  const auto written = [](int subWave, const char* id) {
    return ManualSubWaveEnemySet{true, subWave, {{.enemy = Enemy(id), .isOverrideAmountPerRound = true, .amountPerRound = 2}}};
  };
  ManualWavePlayListData manual;
  manual.subWaveEnemySet = {written(2, "e003"), written(9, "e004"), written(2, "e005")};
  recipe.manualWave = &manual;
  const WavePlayListDataType list = Generate(2, 3);
  // Both entries numbered 2 replace the second generated sub-wave together, 2 + 2 = 4 units.
  // Number 9 lies beyond the end and simply comes last.
  EXPECT_THAT(Counts(list), ElementsAre(1, 4, 2));
  EXPECT_THAT(Kinds(list.subWaveEnemySet[1].enemies), ElementsAre(Pair("e003", 2), Pair("e005", 2)));

  // The recipe holds a pointer to this object, so the change takes effect in the next call. Only
  // the hand-made sub-waves remain then.
  manual.isOverrideAllSubWave = true;
  EXPECT_THAT(Counts(Generate(2, 3)), ElementsAre(4, 2));
}

TEST_F(WaveGenerateTest, CoinsAreSpreadByPowerAndRoundedUp) {
  WavePlayListDataType list{.subWaveEnemySet = {{{EnemySet(Enemy("e001"), 5, 1), EnemySet(Enemy("e002"), 2, 1)}}}};
  std::vector<EnemySet>& entries = list.subWaveEnemySet[0].enemies;
  WaveGenerate::EditCurrency(list, 1000, 0);
  EXPECT_EQ(entries[0].coinValue, 0);

  entries[0].power = 100;
  entries[1].power = 200;
  WaveGenerate::EditCurrency(list, 1000, 0);
  // The total power is 5 * 100 + 2 * 200 = 900, so one e001 earns 1000 * 100 / 900 = 111.1,
  // rounded up to 112, and one e002 222.2, rounded up to 223. Together the wave pays 1006, a
  // little more than was asked.
  EXPECT_EQ(entries[0].coinValue, 112);
  EXPECT_EQ(entries[1].coinValue, 223);
}

TEST_F(WaveGenerateTest, NoKindComesTwiceBeforeAllWithWeightHaveCome) {
  const std::vector warriorFlyerTank{Enemy("e001"), Enemy("e004"), Enemy("e005")};
  const auto draw = [&](int places, CustomMixedType mix) {
    return Kinds(CalcEnemyWave::CreateEnemyInSubWave_2(1, places, 10, warriorFlyerTank, mix));
  };
  // The draw is random, so it is repeated. Even a weight of 100 against 1 must not bring a kind
  // back before the others have had their turn.
  for (int round = 0; round < 20; ++round) {
    EXPECT_THAT(draw(6, {.flyingPercentMix = 1, .warriorPercentMix = 100, .tankPercentMix = 1}),
                UnorderedElementsAre(Pair("e001", 2), Pair("e004", 2), Pair("e005", 2)));
  }
  EXPECT_THAT(draw(5, {.tankPercentMix = 50}), ElementsAre(Pair("e005", 5)));
  // With no weight at all the draw falls back to e001 instead of giving an empty sub-wave.
  EXPECT_THAT(draw(5, {}), ElementsAre(Pair("e001", 5)));
  EXPECT_THAT(CalcEnemyWave::CreateEnemyInSubWave_2(1, 5, 10, {}, {}), IsEmpty());
  EXPECT_EQ(CalcEnemyWave::GetUnlockedSummoned(warriorFlyerTank), Enemy("e005"));
  EXPECT_EQ(CalcEnemyWave::GetUnlockedSummoned({}), nullptr);
}

}  // namespace
