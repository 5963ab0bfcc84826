/*
 * Plays whole battles in the arena scene and checks castles, mana, casting, endings and the
 * balance between teams. Each test goes in through EnterArena or Fight, which load the scene anew,
 * so one test can play many battles in a row. Between stretches of game time the tests read the
 * state of the battle from its singletons. Tests that need a running battle wait out the countdown
 * first, since a castle takes no damage before that. The balance tests draw their teams from a
 * fixed seed and allow a range of results instead of one exact number.
 */
#include <gmock/gmock.h>

#include "PvpTest.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/damage/DamageData.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/stats/UnitCalcStats.h"
#include "collections/castle/CastleLayout.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "engine/math/Random.h"
#include "pvp/battle/PVPManaController.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/units/PVPCloneDataHeroUnit.h"
#include "pvp/units/PVPCloneDataLeaderUnit.h"
#include "skills/casting/ISkill.h"
#include "skills/casting/ISkillControl.h"

namespace {

using enum UnitTag;
using testing::ElementsAre;
using DuelTest = PvpTest;

PVPManaController& Mana() { return *PVPManaController::instance; }

// One that a player could have: any form of each of twelve families.
PvpTest::Team RandomTeam(Random& random) {
  // Forms are grouped by the first four characters of the id, so "h001t1c1" and "h001t2c1" compete
  // for one place. The draw relies on Range leaving out its upper bound. As places are numbered by
  // the current size of the team, they run from 0 without gaps.
  std::map<std::string, std::vector<std::string>> families;
  for (const std::string& id : PVPUtility::HeroesForRandomTeams()) families[id.substr(0, 4)].push_back(id);
  PvpTest::Team team;
  for (const auto& [family, forms] : families) team.emplace(team.size(), forms[random.Range(0, static_cast<int>(forms.size()))]);
  return team;
}

// With both teams empty, the leader is the only one deployed here who can hurt a castle. Health is
// read after the countdown and compared with itself later, so the test does not depend on how much
// a castle has. The second check catches a leader who strikes his own side.
TEST_F(DuelTest, ALeaderOfEitherSideWalksOverAndStrikesTheOtherCastle) {
  for (const UnitTag side : kBothSides) {
    const UnitTag other = side == Player ? Enemy : Player;
    EnterArena(TextOf({}), TextOf({}));
    DeployLeader(PVPCloneCollector::instance->object(), side, *ReadDataAllLeaderStore::Instance().Find("l001t1c1"),
                 CastleLayout::Load().PlacesOf("leader").at(0));
    WaitForTheFight();
    const int whole = Walls(other).currentHealth;
    EXPECT_TRUE(RunUntil([&] { return Walls(other).currentHealth < whole; }, 60)) << EnumName(side);
    EXPECT_EQ(Walls(side).currentHealth, whole) << EnumName(side);
  }
}

TEST_F(DuelTest, BothTeamsStandOnTheirPlacesFaceEachOtherAndAreEquallyStrong) {
  // Only the first three entries may produce fighters: "nobody" is no known hero, and 50 and -1
  // are no places of the field. Such entries must be dropped without spoiling the rest of the
  // team.
  const std::string team = TextOf({{0, "h001t1c1"}, {3, "h002t1c1"}, {7, "h003t1c1"}, {8, "nobody"}, {50, "h004t1c1"}, {-1, "h004t1c1"}});
  EnterArena(team, team);
  ASSERT_EQ(Fighters(Player).size(), 3);
  ASSERT_EQ(Fighters(Enemy).size(), 3);
  for (size_t i = 0; i < 3; ++i) {
    const StatsUnitController &mine = *Fighters(Player)[i]->StatsUnitController(), &theirs = *Fighters(Enemy)[i]->StatsUnitController();
    EXPECT_EQ(mine.levelUnit, 1000);
    for (const ModifyStatsType stat : {ModifyStatsType::Damage, ModifyStatsType::HP})
      EXPECT_EQ(mine.GetStatOnBattle(stat), theirs.GetStatOnBattle(stat));
    // Flips are compared with each other, not with a fixed value, so this only demands that the
    // two sides look in opposite directions.
    EXPECT_NE(mine.clone->SkeletonAssetController()->IsFlip(), theirs.clone->SkeletonAssetController()->IsFlip());
  }
  // Buttons carry the place of their hero, not a running number, so the gaps in the team must show
  // up as 0, 3, 7.
  std::vector<int> buttons;
  for (const SkillBTNControl* button : UISkillBTNController::Instance->SkillBTNs)
    if (button->IsUsed()) buttons.push_back(button->sort);
  EXPECT_THAT(buttons, ElementsAre(0, 3, 7));
}

TEST_F(DuelTest, ADefenceThatCannotBeReadIsReplacedAndAnEmptyOneIsNot) {
  // Maps the text of a defence to the number of enemies expected. Text that does not parse, or
  // holds the wrong type, is replaced by a team of twelve. Text that parses is kept even if no
  // fighter comes of it, as with "{}". The 7000 open brackets check that very deep nesting is also
  // treated as unreadable.
  const std::map<std::string, size_t> heroes = {{"", 12},
                                                {"null", 12},
                                                {"no JSON", 12},
                                                {std::string(7000, '['), 12},
                                                {R"({"heroesId":7})", 12},
                                                {"{}", 0},
                                                {R"({"heroesId":{"1":"t001t1c1"}})", 0}};
  for (const auto& [defence, count] : heroes) {
    // The unreadable attack gets no such replacement: EnterArena turns it into an empty team,
    // hence no fighters for the player.
    EnterArena("neither is this", defence);
    EXPECT_EQ(Fighters(Enemy).size(), count) << defence.substr(0, 40);
    EXPECT_TRUE(Fighters(Player).empty());
  }
}

// The numbers build on each other, so the order of the blows matters. A castle starts with 6000
// health and its side with 150 mana, and half of each blow gets through.
TEST_F(DuelTest, ACastleTakesHalfOfABlowGainsManaByItAndFallsAtExactlyNothing) {
  EnterArena("{}", "{}");
  const auto strike = [](float damage) {
    DamageData blow{.damage_value = damage};
    Walls(Enemy).TakeDamaged(blow, true);
  };
  strike(1000);
  EXPECT_EQ(Walls(Enemy).currentHealth, 6000) << "not during the countdown";

  WaitForTheFight();
  // IsPayMana takes the mana as well as answering, so the first call empties the enemy's store and
  // the second must fail.
  ASSERT_TRUE(Mana().IsPayMana(Enemy, 150));
  EXPECT_FALSE(Mana().IsPayMana(Enemy, 1));
  // Half of 11998 is 5999, which leaves 1 of 6000. The blow also brings 5 mana to the empty store.
  strike(11998);
  EXPECT_EQ(Walls(Enemy).currentHealth, 1);
  EXPECT_EQ(Mana().mana[Enemy], 5);
  // Time alone adds 10 to the enemy's 5, while the player's side stays at its 150.
  RunSeconds(2.2f);
  EXPECT_EQ(Mana().mana[Enemy], 15);
  EXPECT_EQ(Mana().mana[Player], 150);

  // Half of 2 takes the last point of health. Mana stays at 15, so the blow that fells a castle
  // brings none.
  strike(2);
  EXPECT_EQ(Mana().mana[Enemy], 15);
  // The player's castle falls too, but after the enemy's, so the result must still be a victory.
  // The panel is due between 3.5 and 3.9 seconds later.
  Walls(Player).UnitForcePercentDamaged(100, true);
  RunSeconds(3.5f);
  EXPECT_FALSE(Result().IsActivePanel());
  RunSeconds(0.4f);
  EXPECT_TRUE(Result().ribbons[0]->IsActiveInHierarchy()) << "the first to fall decides";
  EXPECT_FALSE(Result().ribbons[1]->IsActive());
}

// Automatic casting is off for the player, so his mana stays at 150 while the enemy's is spent.
// Both sides have the same hero at place 0, which makes their effects comparable later.
TEST_F(DuelTest, TheDefenderCastsByItselfFromItsOwnManaAndForItsOwnSide) {
  constexpr char kHowls[] = "h005t2c2", kLendsEmbers[] = "h002t2c3", kRepairs[] = "h011t1c1", kCallsFoxes[] = "h005t1c1";
  EnterArena(TextOf({{0, "h001t1c1"}}), TextOf({{0, "h001t1c1"}, {1, kHowls}, {2, kLendsEmbers}, {3, kRepairs}, {4, kCallsFoxes}}),
             /*isAuto=*/false);
  const auto foxes = [] { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(Enemy); };
  const auto isSpurred = [](const StatsUnitController* fox) {
    return UnitCalcStats::StatFromBuffOnBattle(*fox->clone, ModifyStatsType::Damage).mult > 0;
  };
  EXPECT_TRUE(RunUntil([&] { return std::ranges::any_of(foxes(), isSpurred); }, 40));
  EXPECT_LT(Mana().mana[Enemy], 150);
  EXPECT_EQ(Mana().mana[Player], 150);
  EXPECT_TRUE(RunUntil([&] { return std::ranges::any_of(foxes(), [](const auto* fox) { return fox->Position().x < 1; }); }))
      << "they go left";

  // Counts the effects on the last skill of the hero at place 0. The hero is the same on both
  // sides, so a surplus at the enemy's must come from his teammates, and it must not reach the
  // player's hero.
  const auto effects = [](UnitTag side) { return Fighters(side)[0]->ISkillControl()->MySkills().back()->currentProc().size(); };
  EXPECT_GT(effects(Enemy), effects(Player));

  Walls(Player).Refill(6000);
  Walls(Enemy).UnitForcePercentDamaged(50, true);
  // Read after the castle has lost health, so anything above this value must have been restored by
  // the defender.
  const int hurt = Walls(Enemy).currentHealth;
  EXPECT_TRUE(RunUntil([&] { return Walls(Enemy).currentHealth > hurt; }, 5));
}

// Covers three ways to end without felling a castle: the limit of 120 seconds, giving up during
// the fight, and giving up during the countdown.
TEST_F(DuelTest, WhenTimeRunsOutOrThePlayerGivesUpTheBattleIsLost) {
  EnterArena(TextOf({{0, "h001t1c1"}}), "{}");
  WaitForResult();
  EXPECT_NEAR(BattleControllerBase::instance->BattleTime(), 120, 0.1);
  EXPECT_TRUE(Result().ribbons[1]->IsActive());

  EnterArena("{}", "{}");
  WaitForTheFight();
  PVPUIController::instance->PreExitBattle();
  RunSeconds(1);
  PVPUIController::instance->confirmPanel->yesButton->InvokeBTN();
  WaitForResult();
  // A whole second passed before the confirmation, yet the battle clock has hardly moved: it
  // stands still while the question is open.
  EXPECT_LT(BattleControllerBase::instance->BattleTime(), 0.1);
  EXPECT_TRUE(Result().ribbons[1]->IsActive());

  EnterArena("{}", "{}");
  PVPGameController::instance->EndBattle(true);
  // Here running out of time is the success: for six seconds the game must not go over to playing.
  EXPECT_FALSE(RunUntil(GameState::IsPlaying, 6)) << "after giving up in the countdown";
}

TEST_F(DuelTest, EveryHeroFightsOnBothSidesAndLeavesTheWalletAlone) {
  const auto wallet = [] {
    return std::tuple(Wallet().Coin(), Wallet().Crystal(), Wallet().goldBoost, Wallet().expBoost, Wallet().goldKill);
  };
  const auto before = wallet();
  const auto& heroes = ReadDataAllHeroStore::Instance().ArrayData();
  // Heroes are fielded in groups of 13, the places being 0 to 12, and the last group may be
  // smaller. With 30 heroes the groups would start at 0, 13 and 26.
  for (size_t first = 0; first < heroes.size(); first += 13) {
    Team team;
    for (size_t i = first; i < std::min(first + 13, heroes.size()); ++i) team[static_cast<int>(i - first)] = heroes[i]->unitID;
    Fight(team, team);
    WaitForResult();
    for (const UnitTag side : kBothSides) {
      const MyDataGroup dealt = BattleControllerBase::instance->GetMyDataGroup(side);
      for (const auto& [slot, id] : team) {
        const auto& abilities = ReadDataAllHeroStore::Instance().Find(id)->dataAbilityUnits;
        // A hero without a normal attack may end the battle without any damage to his name, so
        // only the others must appear in the list.
        const bool attacks = std::ranges::count(abilities, AbilityType::NormalAttack, &DataAbility::abilityType) > 0;
        EXPECT_TRUE(!attacks || std::ranges::count(dealt.damagesSort, id, &MyDataGroup::Attacker::id) > 0)
            << id << " for " << EnumName(side);
      }
    }
    // The wallet is compared after the result has been opened, so a reward paid at that moment
    // would be noticed too.
    Scenes::Find<PVPBattleResultSimple>()->OpenBattleResult();
    EXPECT_EQ(wallet(), before);
  }
}

// Both sides get the same team, so only chance and side can decide. Of 40 battles 12 to 28 may be
// won, and each must last 30 to 90 seconds. A change to the seed or to the order of draws gives
// other teams.
TEST_F(DuelTest, EqualTeamsWinAboutEquallyOftenInHalfAMinuteToAMinuteAndAHalf) {
  constexpr int kBattles = 40;
  Random random(7);
  int wins = 0;
  for (int battle = 0; battle < kBattles; ++battle) {
    const Team team = RandomTeam(random);
    const Outcome outcome = Fight(team, team);
    wins += outcome.isWin;
    EXPECT_THAT(outcome.seconds, testing::AllOf(testing::Ge(30), testing::Le(90))) << TextOf(team);
  }
  EXPECT_NEAR(wins, kBattles / 2, 8);
}

TEST_F(DuelTest, AMadeUpRivalIsAsStrongAsHisRating) {
  // Of a castle that has just been let into the arena.
  const Team newcomer = {{0, "h001t2c1"}, {1, "h002t2c2"}, {2, "h003t2c3"}, {3, "h004t2c2"}, {4, "h005t2c2"}, {5, "h006t2c2"},
                         {6, "h007t2c1"}, {7, "h008t2c2"}, {8, "h011t1c1"}, {9, "h012t1c1"}, {12, "h010t1c1"}};
  Random random(7);
  // All three ratings draw from the same generator, so the rivals of a later call depend on the
  // calls before it. Out of ten duels the newcomer must win at least 9 against 1800, 2 to 8
  // against 2800 and at most 5 against 4400.
  const auto wins = [&](int mmr) {
    int count = 0;
    for (int duel = 0; duel < 10; ++duel)
      count += Fight(newcomer, *PVPUtility::CreateCompOfRating(PVPUtility::HeroesForRandomTeams(), mmr, random).heroesId).isWin;
    return count;
  };
  EXPECT_GE(wins(1800), 9);
  EXPECT_NEAR(wins(2800), 5, 3);
  EXPECT_LE(wins(4400), 5);
}

// The teams differ only in the "t3" or "t2" of their ids. Playing them both ways round shows that
// the better team, not the side, decides.
TEST_F(DuelTest, TheBetterTeamWinsFromEitherSide) {
  Team seasoned, green;
  for (const char* family : {"h001", "h002", "h003", "h004", "h005", "h006", "h007", "h008", "h010", "h011", "h012", "h013"}) {
    seasoned.emplace(seasoned.size(), std::string(family) + "t3c1");
    green.emplace(green.size(), std::string(family) + "t2c1");
  }
  EXPECT_TRUE(Fight(seasoned, green).isWin);
  EXPECT_FALSE(Fight(green, seasoned).isWin);
}

}  // namespace
