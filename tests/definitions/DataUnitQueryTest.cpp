/*
 * Pins down how unit ids of the form family, t and tier, c and class are read, and what is built
 * on that reading: a cell in a three by three family grid, lists by family, and the range of
 * tiers. The early tests use bare ids and heroes made on the spot, the later ones look units up in
 * the loaded content. The last test asks units which stats matter to them, which depends on their
 * abilities.
 */
#include "definitions/units/DataUnitQuery.h"

#include <deque>

#include "definitions/units/DataPlayerHero.h"
#include "support/EngineTest.h"

using namespace DataUnitQuery;

namespace {

using DataUnitQueryTest = EngineTest;

TEST_F(DataUnitQueryTest, AnIdTellsFamilyTierAndCell) {
  const struct {
    const char* id;
    UnitTier tier;
    std::optional<UnitPromoteFamily::Cell> cell;
  } cases[] = {{"h009t3c2", UnitTier::III, {{2, 1}}},
               {"h009t1c3", UnitTier::I, {{0, 2}}},
               {"h009tc", UnitTier::I, {{0, 2}}},
               {"h009t2c1c9", UnitTier::II, {{1, 0}}},
               {"h009t2c7", UnitTier::II, std::nullopt}};
  for (const auto& [id, tier, cell] : cases) {
    const auto parsed = GetDataClassFamilyFromID(id);
    ASSERT_TRUE(parsed) << id;
    EXPECT_EQ(parsed->mainID, "h009") << id;
    EXPECT_EQ(parsed->tierID, tier) << id;
    EXPECT_EQ(PosMatrix(parsed->tierID, parsed->classID), cell) << id;
  }
}

TEST_F(DataUnitQueryTest, AMalformedIdIsReportedAndGivesNothing) {
  // Both letters are required, what follows them must be a number, and a number too large to hold
  // is refused like any other bad text. A single warning per pass also shows that taking the
  // warnings empties the list.
  for (const char* id : {"h009", "h009t2", "h009txc1", "h009t2c1x", "h009t99999999999c1"}) {
    EXPECT_FALSE(GetDataClassFamilyFromID(id)) << id;
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("[#EP02.1]"))) << id;
  }
}

TEST_F(DataUnitQueryTest, TheFormsOfAFamilyGiveItsShape) {
  // The first case holds two ids that must not land in the grid: h12 only begins like h1, and h1t2
  // has no class. The last case leaves out tier II, and its row stays empty instead of closing up.
  const struct {
    std::vector<std::string> ids;
    const char* shape;  // Row by row.
  } cases[] = {{{"h1t1c1", "h12t2c1", "h1t2"}, "..x......"},
               {{"h1t1c1", "h1t2c1", "h1t2c2", "h1t2c3"}, "..xxxx..."},
               {{"h1t1c1", "h1t2c1", "h1t2c2", "h1t3c2"}, "..xxx..x."},
               {{"h1t1c1", "h1t3c1"}, "..x...x.."}};
  for (const auto& [ids, shape] : cases) {
    // The list and the family hold bare pointers to these heroes, so all of them are created up
    // front and stay in place until the shape is read.
    std::deque<DataPlayerHero> heroes(ids.size());
    std::vector<const DataPlayerHero*> list;
    for (size_t i = 0; i < ids.size(); ++i) {
      heroes[i].unitID = ids[i];
      list.push_back(&heroes[i]);
    }
    const UnitPromoteFamily family = GetFamily(list, "h1");
    std::string cells;
    for (const auto& row : family.family)
      for (const DataUnitTier* form : row) cells += form ? 'x' : '.';
    EXPECT_EQ(cells, shape);
  }
}

TEST_F(DataUnitQueryTest, ListsRunLastToFirstAndAFamilyByTier) {
  using testing::ElementsAre;
  std::vector<const DataUnitTier*> list;
  for (const char* id : {"h001t2c1", "h002t1c1", "h001t1c1", "h003t1c1"}) list.push_back(FindUnit(id, UnitType::Hero));
  // The main ids come in reverse order of the list, and h001 is given twice because repeats are
  // kept.
  EXPECT_THAT(GetMainIDs(list), ElementsAre("h003", "h001", "h002", "h001"));
  EXPECT_THAT(TryGetUnitsByMainID(list, "h001"), ElementsAre(list[2], list[0]));
  EXPECT_THAT(GetAllUnitInFamily(GetFamily(list, "h001")), ElementsAre(list[2], list[0]));
}

TEST_F(DataUnitQueryTest, TheTiersOfAHerosFamily) {
  // A family without units gives a lowest tier above its highest, III and I, so a caller can tell
  // it from a real one by the crossed values.
  for (const auto& [id, lowest, highest] : {std::tuple{"h004t2c1", UnitTier::I, UnitTier::III}, {"h999t1c1", UnitTier::III, UnitTier::I}}) {
    EXPECT_EQ(GetMinTierUnit(id), lowest) << id;
    EXPECT_EQ(GetMaxTierUnit(id), highest) << id;
  }
}

TEST_F(DataUnitQueryTest, AUnitCanUseAStatThatOneOfItsAbilitiesLivesBy) {
  using enum ModifyStatsType;
  // Nearly every stat is asked with both answers, and the two Cooldown rows share a family and
  // tier, so the answer has to come from the form's own abilities.
  const std::tuple<const char*, ModifyStatsType, bool> cases[] = {
      // Friends on the road and a barrier take after the health.
      {"h001t1c1", HP, false},
      {"h005t1c1", HP, true},
      {"h010t2c2", HP, true},
      // A cheer hurts nobody.
      {"h001t1c1", SkillDMG, true},
      {"h003t1c1", SkillDMG, false},
      {"h003t1c1", SkillCost, true},
      {"h003t3c3", SkillCost, false},
      // Passives that come again, and that last.
      {"h007t2c3", Cooldown, true},
      {"h007t2c2", Cooldown, false},
  };
  for (const auto& [id, stat, canUse] : cases) EXPECT_EQ(FindUnit(id, UnitType::Hero)->CanUse(stat), canUse) << id << EnumName(stat);
}

}  // namespace
