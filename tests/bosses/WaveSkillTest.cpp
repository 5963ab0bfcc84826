/*
 * Checks which wave skills are picked for a battle, when they strike, whom they hurt, and that
 * they end with the battle. The picking tests call SystemSkillsManager directly and need no
 * battle. Most of the others call Begin, which starts a silent wave and hands the chosen skills to
 * SystemSkillsController, then make the first skill strike and look at the units and effect
 * objects in the scene. Simulated time passes only through RunSeconds, RunFrames and RunUntil, so
 * the seconds between two steps are part of what is tested.
 */
#include <algorithm>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/hud/WaveTally.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/waveskills/DamagingWaveSkills.h"
#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "bosses/waveskills/SystemSkillsController.h"
#include "bosses/waveskills/SystemSkillsManager.h"
#include "bosses/waveskills/UICardSkill.h"
#include "bosses/waveskills/components/ComponentWaveSkills.h"
#include "bosses/waveskills/objects/PoisonDartArrow.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"
#include "collections/results/Combatant.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "definitions/units/DatatypeUnit.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "definitions/waves/EnemySet.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/particles/ParticleSystem.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/effects/UIBuffCollector.h"
#include "support/GameTest.h"

namespace {

using SystemSkillsManager::PickupSkillsWaveByBattleMode;
using SystemSkillsManager::Skills;

// Drops order and repeats, so the size of the set also shows that the picked skills differ. Every
// pointer is followed, so a null among them may not get this far.
std::set<std::string> Ids(const Skills& skills) {
  std::set<std::string> ids;
  for (const DataTypeWaveSkill* skill : skills) ids.insert(skill->id);
  return ids;
}

// The battle of a boss wave that has no wave skills of its own, and in which no enemy comes by itself.
struct WaveSkillTest : GameTest {
  static constexpr int kWave = 95;

  // Stops the wave's routines directly after the start, before any time has passed, so that they
  // bring no enemies of their own. The skills are created last, in the order of the ids, and their
  // cooldowns therefore count from the return of this method. An empty list gives a battle without
  // skills.
  static void Begin(std::initializer_list<const char*> ids) {
    T_WaveControl& waves = *T_WaveControl::instance;
    waves.SkipWaveSimulate(kWave);
    waves.StartBattle();
    waves.StopAllRoutines();
    RunSeconds(0.2f);
    Skills pick;
    for (const char* id : ids) pick.push_back(SystemSkillsManager::Find(id));
    SystemSkillsController::Instance->CreateModuleSkills(pick);
  }

  // Needs a Begin with at least one id, since it takes the front of the list. A later Begin
  // replaces what it refers to, so don't keep the reference across battles.
  static ModuleWaveSkillBase& Skill() { return *SystemSkillsController::Instance->moduleWaveSkills.front(); }

  // Ends the cooldown first, so that a test needn't wait for it and can strike several times in a
  // row.
  static void Strike() {
    Skill().EndCooldown();
    Skill().DeploySkill();
  }

  // One that stands still on the player's side, and takes any blow.
  static StatsUnitController& Friend(Vec2 place) {
    EnemySet sturdy(ReadDataAllSummonedStore::Instance().Find("e001"), 1, 1);
    sturdy.power = 1e5f;
    EnemySpawnController& spawner = *EnemySpawnController::Instance;
    // The spawner is given an offset from its own position, so subtracting that position makes the
    // unit stand at the place itself. It comes as an enemy and changes sides afterwards.
    auto& unit = *spawner.SpawnUnitTest(sturdy, place - spawner.spawnPosition)->object().Get<StatsUnitController>();
    CollectDataAllUnit::Instance->SwapUnitTeam(unit);
    return unit;
  }

  static bool IsHurt(const StatsUnitController& unit) { return unit.takeDamaged()->CurrentPercentHP() < 1; }
  static UnitList Enemies() { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy); }
  // Leaves out inactive objects, so one that has been switched off no longer counts as at work.
  static size_t ObjectsAtWork() { return Scenes::FindAll<WaveSkillObjPool>().size(); }
};

TEST_F(WaveSkillTest, LaterWavesBringMoreAndOtherSkills) {
  // The counts follow 1 plus the rounded base ten logarithm of the wave. For 31 that is 1.49,
  // rounded to 1, which gives 2; for 32 it is 1.51, rounded to 2, which gives 3. The pairs sit on
  // both sides of such steps.
  for (const auto& [wave, count] : {std::pair{3, 1}, {4, 2}, {31, 2}, {32, 3}, {317, 4}, {3163, 5}})
    EXPECT_EQ(SystemSkillsManager::GetMaxBuff(wave), count) << wave;
  EXPECT_TRUE(PickupSkillsWaveByBattleMode(BattleMode::Wave, 99, nullptr).empty());
  EXPECT_EQ(Ids(PickupSkillsWaveByBattleMode(BattleMode::Wave, 100, nullptr)), (std::set<std::string>{"ews001", "ews003", "ews007"}));
  // The logarithm of 400 is 2.6, which rounds to 3, so four different skills are due.
  EXPECT_EQ(Ids(PickupSkillsWaveByBattleMode(BattleMode::Wave, 400, nullptr)).size(), 4u);
}

TEST_F(WaveSkillTest, ALandMixesItsZoneWithTheRestUnlessItHasSkillsOfItsOwn) {
  WorldMapLandData land = *DataWorldMapPoints::Instance().Find("land04");
  land.maxWaveSkills = 3;
  const Skills mixed = PickupSkillsWaveByBattleMode(BattleMode::Map, 120, &land);
  ASSERT_EQ(mixed.size(), 3u);
  EXPECT_EQ(mixed.front()->id, "wmz4001");

  // The null entry must be skipped. The same single skill is expected in both modes and already at
  // wave 1, so a land's own list depends neither on the wave nor on the mode.
  land.customWaveSkills = {SystemSkillsManager::Find("ews004"), nullptr};
  for (const BattleMode mode : {BattleMode::Map, BattleMode::WorldBoss})
    EXPECT_EQ(Ids(PickupSkillsWaveByBattleMode(mode, 1, &land)), std::set<std::string>{"ews004"});
  EXPECT_TRUE(PickupSkillsWaveByBattleMode(BattleMode::WorldBoss, 500, nullptr).empty());
}

TEST_F(WaveSkillTest, ACooldownLastsFiveTimesItsSeconds) {
  Begin({"ews001"});
  // Nothing may appear by 24.5 seconds and one object must be there at 25.5, which brackets five
  // times 5 seconds.
  RunSeconds(24.5f);
  EXPECT_EQ(ObjectsAtWork(), 0u);
  RunSeconds(1);
  EXPECT_EQ(ObjectsAtWork(), 1u);
}

struct DamagingWaveSkillTest : WaveSkillTest, testing::WithParamInterface<const char*> {
  // A line of them before the gate, so that nothing that falls there can miss.
  static std::vector<StatsUnitController*> Guard() {
    std::vector<StatsUnitController*> guard;
    // Five units at x from 0 to 4, one apart.
    for (float x = 0; x < 5; ++x) guard.push_back(&Friend({x, -2.2f}));
    return guard;
  }
};

TEST_P(DamagingWaveSkillTest, ItHurtsThePlayersSideUnderItsOwnName) {
  Begin({GetParam()});
  const auto guard = Guard();
  Strike();
  EXPECT_TRUE(RunUntil([&] { return std::ranges::any_of(guard, [](auto* unit) { return IsHurt(*unit); }); }, 4));
  // The skill's id also serves as the id of whoever dealt the damage, and looking it up must give
  // the name that the skill itself carries.
  EXPECT_EQ(Combatant::IDCheckTypeUnitTo(GetParam()).UnitName(UnitTag::Enemy), Skill().myData.nameSkill);
}

TEST_P(DamagingWaveSkillTest, ItHurtsNobodyOnceTheBattleIsOverAndLeavesNothingBehind) {
  Begin({GetParam()});
  const auto guard = Guard();
  Strike();
  // Short enough that the blow is still on its way when the battle ends. The 0.8 seconds after the
  // exit give it time to land if it were not called off.
  RunSeconds(0.1f);
  T_WaveControl::instance->ExitBattle();
  RunSeconds(0.8f);
  for (const StatsUnitController* unit : guard) EXPECT_FALSE(IsHurt(*unit));
  RunSeconds(1);
  // Inactive objects are searched as well, so one that is merely switched off and kept would fail
  // this.
  EXPECT_TRUE(Scenes::FindAll<WaveSkillObjPool>(Search::IncludeInactive).empty());
  EXPECT_TRUE(UISkillSystems::Instance->content->Children().empty());
}

INSTANTIATE_TEST_SUITE_P(All, DamagingWaveSkillTest,
                         testing::Values("ews001", "ews002", "ews003", "ews004", "ews010", "ews0011", "wmz4001"),
                         [](const auto& skill) { return std::string(skill.param); });

TEST_F(WaveSkillTest, NoMoreThanThreeTrapsLieAtOnceAndNoneBitesTheCastle) {
  Begin({"ews0011"});
  Object& castle = CollectDataAllUnit::Instance->GetMyCastle(UnitTag::Player)->object();
  // Five casts leave three objects, so the limit holds even when the strikes come without a pause.
  for (int cast = 0; cast < 5; ++cast) Strike();
  // Puts the castle right on top of a trap. Were it bitten, that trap would be used up and fewer
  // than three would be left.
  castle.SetPosition(Scenes::FindAll<WaveSkillObjPool>().front()->object().Position());
  RunSeconds(2);
  EXPECT_EQ(ObjectsAtWork(), 3u);
  EXPECT_TRUE(Skill().IsReady());
}

TEST_F(WaveSkillTest, TheDarkWorldHurtsEverySummonAlike) {
  Begin({"wmz4001"});
  const StatsUnitController &first = Friend({2, -2}), &second = Friend({4, -2});
  // No Strike is needed here: the skill must do its harm by itself within these seconds. Both
  // units come from the same set, so equal percentages mean equal damage.
  RunSeconds(5);
  ASSERT_TRUE(IsHurt(first));
  EXPECT_EQ(first.takeDamaged()->CurrentPercentHP(), second.takeDamaged()->CurrentPercentHP());
}

TEST_F(WaveSkillTest, TheDarknessOfAComponentLiftsWithTheBattleToo) {
  Screen::SetWatched(true);
  const auto isDark = [] {
    return std::ranges::any_of(Scenes::FindAll<ParticleSystem>(),
                               [](auto* effect) { return effect->object().name == "wave-skills/dark-world"; });
  };
  // Begins without skills, so that any darkness found later comes from the component added below.
  // The cast to a reference throws if the definition isn't of the model that the component needs.
  Begin({});
  auto& dark = T_WaveControl::instance->object().AddChild<DarkWorldSkill>(
      "Dark", dynamic_cast<const DarkWorldSkill::Model&>(*SystemSkillsManager::Find("wmz4001")));
  RunFrames();
  dark.StartSkill();
  RunSeconds(1);
  EXPECT_TRUE(isDark());
  T_WaveControl::instance->ExitBattle();
  // Leaves time for the effect to fade before it is looked for again.
  RunSeconds(6);
  EXPECT_FALSE(isDark());
}

TEST_F(WaveSkillTest, AimsStayWithinWhatIsThere) {
  // The share times the length, rounded down: 0.05 * 10 is 0.5 and gives 0. A share of 1 would
  // give 10, one past the end, and is held at 9.
  EXPECT_EQ(ModuleColdFeet::RankAt(0.05f, 10), 0);
  EXPECT_EQ(ModuleColdFeet::RankAt(0.3f, 10), 3);
  EXPECT_EQ(ModuleColdFeet::RankAt(1, 10), 9);
  EXPECT_EQ(ModuleArrowProjectile::EndPoints({}, {{2, 7}, {4, 9}}, -10, {-3, -1}), (std::vector<Vec2>{{-8, -3}, {-5, -1}}));
  // Half way from (0, 0) to (10, 2) lies (5, 1), and the full height of 20 on top of it gives (5,
  // 21).
  EXPECT_EQ(PoisonDartArrow::PointOnArc({0, 0}, {10, 2}, 20, 0.5f), (Vec2{5, 21}));
}

TEST_F(WaveSkillTest, RevengersComeOnceAndOnlyInTheirOwnBattle) {
  Begin({"ews007"});
  Skill().DeploySkill();
  RunSeconds(3.5f);
  EXPECT_EQ(Enemies().size(), 3u);
  T_WaveControl::instance->ExitBattle();
  RunSeconds(3);
  EXPECT_TRUE(Enemies().empty());
}

TEST_F(WaveSkillTest, RevengersAsAComponentComeEachTimeTheyAreStarted) {
  // Hangs on the root and not on the wave control, and the same component is started in both
  // battles. Three enemies each time mean that the second start works and that none of the first
  // three has stayed.
  auto& revengers =
      Root().AddChild<RevengerSkill>("Revengers", dynamic_cast<const RevengerSkill::Model&>(*SystemSkillsManager::Find("ews007")));
  for (int battle = 0; battle < 2; ++battle) {
    Begin({});
    revengers.StartSkill();
    RunSeconds(3.5f);
    EXPECT_EQ(Enemies().size(), 3u);
    T_WaveControl::instance->ExitBattle();
    RunSeconds(3);
  }
}

TEST_F(WaveSkillTest, TheSwordDanceCallsItsThreeAndTheyCountAsBeatenWhenTheyFall) {
  Begin({"ews005"});
  Strike();
  RunSeconds(1);
  ASSERT_EQ(Enemies().size(), 3u);
  EXPECT_FALSE(Skill().IsReady());
  // While all three live, none counts as beaten. One death must then lower the number left by
  // exactly one.
  EXPECT_EQ(WaveTally::EnemiesLeft(), WaveTally::Enemies());
  Enemies().front()->takeDamaged()->UnitForceDie(true);
  EXPECT_EQ(WaveTally::EnemiesLeft(), WaveTally::Enemies() - 1);
}

TEST_F(WaveSkillTest, OnlyTheFirstSwordDancersPayAHundredthOfTheWave) {
  Begin({"ews005"});
  // Measures a whole round by the change of the purse: strike, let the dancers arrive, fell them,
  // and wait for the coins. The order of the two calls below matters, because the first one uses
  // up the reward.
  const auto earned = [] {
    const int64_t before = CurrencyStorages::Instance->currencyStack.Coin;
    Strike();
    RunSeconds(1);
    for (StatsUnitController* dancer : Enemies()) dancer->takeDamaged()->UnitForceDie(true);
    RunSeconds(3);
    return CurrencyStorages::Instance->currencyStack.Coin - before;
  };
  // A margin of 3 allows one coin of rounding for each of the three dancers.
  EXPECT_NEAR(static_cast<double>(earned()), FormulaCurrency::GetPoolCoinInWave(kWave) / 100.0, 3);
  EXPECT_EQ(earned(), 0);
}

TEST_F(WaveSkillTest, TheSecondBossIsAnotherAndComesOnceNearTheEnd) {
  Begin({"ews008"});
  EnemySpawnController& spawner = *EnemySpawnController::Instance;
  // Sets the spawner's counters by hand: 89 of 100 is too early and 90 of 100 is due, so the boss
  // comes once nine tenths of the wave are out.
  spawner.amountEnemies = 100;
  spawner.count = 89;
  RunSeconds(0.5f);
  EXPECT_TRUE(Enemies().empty());
  spawner.count = 90;
  RunSeconds(0.5f);
  ASSERT_EQ(Enemies().size(), 1u);
  const DatatypeUnit& boss = Enemies().front()->dataUnit;
  EXPECT_EQ(boss.unitGenre, UnitGenre::Boss);
  for (const SubWaveEnemySet& subWave : T_WaveControl::instance->currentWave.subWaveEnemySet)
    for (const EnemySet& own : subWave.enemies) EXPECT_NE(own.enemy->unitID, boss.unitID);
}

TEST_F(WaveSkillTest, NothingOfTheLastWaveComesIntoAWorldBossesCave) {
  Begin({});
  // Makes the wave look fully spawned, which is the state in which the second boss would come. If
  // these counters outlived the exit, it would turn up in the cave.
  EnemySpawnController::Instance->count = EnemySpawnController::Instance->amountEnemies;
  T_WaveControl::instance->ExitBattle();
  ModuleWorldBossWave::Fight(*ReadDataWorldBoss::Instance().GetWB(0));
  RunSeconds(0.2f);
  SystemSkillsController::Instance->CreateModuleSkills(Skills{SystemSkillsManager::Find("ews007"), SystemSkillsManager::Find("ews008")});
  RunSeconds(3);
  EXPECT_EQ(Enemies().size(), 1u);
}

TEST_F(WaveSkillTest, TheWarDrumsCountOnceAndEndWithTheBattle) {
  // Spawns a fresh enemy of fixed power and reads its damage in battle, so two results differ only
  // by what is in force at the time.
  const auto damageOfAnEnemy = [] {
    EnemySet enemy(ReadDataAllSummonedStore::Instance().Find("e001"), 1, 1);
    enemy.power = 1000;
    return EnemySpawnController::Instance->SpawnReinforcement(enemy)->object().Get<StatsUnitController>()->GetStatOnBattle(
        ModifyStatsType::Damage);
  };
  const size_t listed = UIBuffCollector::Instance->cardBuffs.size();
  Begin({"ews006"});
  Skill().DeploySkill();
  EXPECT_EQ(UIBuffCollector::Instance->cardBuffs.size(), listed + 1);
  const float driven = damageOfAnEnemy();
  T_WaveControl::instance->ExitBattle();
  RunSeconds(2);
  EXPECT_EQ(UIBuffCollector::Instance->cardBuffs.size(), listed);
  Begin({});
  // The second battle has no drums and gives the plain damage. Counted twice, the drums would give
  // about 1.3 instead of 1.15.
  EXPECT_NEAR(driven / damageOfAnEnemy(), 1.15f, 0.01f);
}

}  // namespace
