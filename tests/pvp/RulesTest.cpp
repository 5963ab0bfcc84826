#include <gmock/gmock.h>

#include "definitions/DefinitionTypes.h"
#include "definitions/random/GameSystemSeed.h"
#include "pvp/records/PVPRank.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/rivals/RefreshTickets.h"
#include "pvp/rivals/RivalPicks.h"
#include "support/EngineTest.h"

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

class RulesTest : public EngineTest {
 protected:
  RulesTest() { RegisterDefinitionTypes(); }
};

TEST_F(RulesTest, ARatingHasItsRank) {
  const std::map<int, std::string_view> ranks = {{0, "Newbie"},     {2599, "Newbie"},      {2600, "Bronze"},
                                                 {2700, "Silver"},  {2999, "Gold"},        {3000, "Platinum"},
                                                 {3499, "Diamond"}, {3500, "Grandmaster"}, {9999, "Grandmaster"}};
  for (const auto& [mmr, rank] : ranks) {
    EXPECT_EQ(PVPRank::GetRank(mmr).rank, rank) << mmr;
    EXPECT_GT(PVPRank::GetRank(mmr).rankSprite().Size().x, 0);
  }
}

TEST_F(RulesTest, ARandomTeamHasTwelveDifferentHeroesEvenWithAFixedSeed) {
  Root().Add<GameSystemSeed>().isFixAllSeed = true;
  const PVPDataTeamComp team = PVPUtility::CreateRandomComp();
  std::set<std::string> heroes;
  for (const auto& [slot, id] : *team.heroesId) heroes.insert(id);
  EXPECT_EQ(heroes.size(), 12);
  EXPECT_THAT(PVPUtility::HeroesForRandomTeams(), testing::Each(testing::Not(testing::StartsWith("h043"))));
  EXPECT_EQ(PVPUtility::CreateRandomComp({"a", "b"}, [](int) { return 0; }).heroesId->size(), 2);
}

TEST_F(RulesTest, RivalsAreStrongerEvenAndWeakerByRatingAndWinRate) {
  const auto kinds = [](int mmr, float winRate, float myWinRate = 0.5f) {
    const FB_PVPData rival{.MMR = mmr, .WinRate = winRate}, mine{.WinRate = myWinRate};
    return fmt::format("{}{}{}", RivalPicks::IsHighDefender(rival, mine) ? "H" : "", RivalPicks::IsMidDefender(rival, mine) ? "M" : "",
                       RivalPicks::IsLowDefender(rival, mine) ? "L" : "");
  };
  EXPECT_THAT((std::array{kinds(3500, 0.5f), kinds(3000, 0.55f), kinds(3000, 0.5f), kinds(3250, 0.5f), kinds(2375, 0.5f), kinds(2000, 0.5f),
                          kinds(2600, 0.45f), kinds(3000, 0.1f, 0), kinds(3000, 0, 0)}),
              ElementsAre("H", "HM", "M", "", "", "L", "ML", "HM", "M"));

  const auto picks = [](const std::vector<int>& ratings) {
    std::vector<PVPRival> candidates;
    for (const int mmr : ratings) candidates.push_back({std::to_string(mmr), {.MMR = mmr}});
    std::vector<std::string> ids;
    for (const PVPRival& pick : RivalPicks::GetDefenders(candidates, {})) ids.push_back(pick.id);
    return ids;
  };
  EXPECT_THAT(picks({100, 2000, 2500, 4000}), ElementsAre("4000", "2500", "2000"));
  EXPECT_THAT(picks({100, 200}), testing::UnorderedElementsAre("100", "200"));
}

TEST_F(RulesTest, ThreeTicketsComeBackAfterTwentyOneHoursOrAtOnceForTesters) {
  VersionControl::buildSettingVersion().Version = BuildFlavour::producion;
  const auto spendAll = [] {
    for (int ticket = 0; ticket < 3; ++ticket) EXPECT_TRUE(RefreshTickets::Spend());
  };
  spendAll();
  DateTime::ShiftVirtualClock(20h + 59min);
  EXPECT_FALSE(RefreshTickets::Spend());
  DateTime::ShiftVirtualClock(1min);
  spendAll();

  VersionControl::buildSettingVersion().Version = BuildFlavour::beta;
  EXPECT_TRUE(RefreshTickets::Spend());
  EXPECT_EQ(RefreshTickets::Current(), 3);
}

}  // namespace
