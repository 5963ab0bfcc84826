#include <fstream>

#include "app/panels/UIPanelController.h"
#include "battle/damage/ExtensionBattleResult.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastleTest.h"
#include "collections/results/BattleResultSimple.h"
#include "collections/results/Combatant.h"
#include "community/logs/LocalLogs.h"
#include "engine/play/Play.h"

namespace {

using BattleResultTest = CastleTest;
using Entries = std::vector<DamageSums::Entry>;

TEST_F(BattleResultTest, HitsAreAddedUpByTargetByAttackerAndBySkill) {
  BattleControllerBase& score = *BattleControllerBase::instance;
  score.attackerPTE = {
      {"h001t1c1", "Bow", "e001", 10}, {"h002t1c1", "Orb", "e001", 30}, {"h001t1c1", "Volley", "e002", 40}, {"h001t1c1", "Bow", "e001", 5}};
  const MyDataGroup hits = score.GetMyDataGroup(UnitTag::Player);

  const DamageSums dealt = ExtensionBattleResult::SumAttack("h001t1c1", hits);
  EXPECT_EQ(dealt.entries, (Entries{{"e002", 40}, {"e001", 15}}));
  EXPECT_EQ(dealt.sum, 55);
  EXPECT_EQ(ExtensionBattleResult::SumDamaged("e001", hits).entries, (Entries{{"h002t1c1", 30}, {"h001t1c1", 15}}));
  EXPECT_EQ(ExtensionBattleResult::SkillDamageFilter(hits.damagesSort.back()).entries, (Entries{{"Bow", 15}, {"Volley", 40}}));
}

TEST_F(BattleResultTest, EverybodyIsNamedWithTheLevelThatItFoughtAt) {
  Grant("h005t1c1");
  RaiseTo(17, "h005t1c1");
  const struct {
    const char* id;
    UnitTag side;
    const char* name;
  } cases[] = {
      {"h005t1c1", UnitTag::Player, "Russet [17]"}, {"s001", UnitTag::Player, "Biscuit [17]"},
      {"a001", UnitTag::Player, "TownArcher [1]"},  {"h006t1c1", UnitTag::Player, "Burdock"},
      {"e001", UnitTag::Enemy, "Grabbit [1]"},      {"e001", UnitTag::Player, "Grabbit [1] [Charm] "},
      {"First Frost", UnitTag::Player, "Windle"},   {"nobody", UnitTag::Enemy, "Unknown - nobody"},
  };
  for (const auto& [id, side, name] : cases) EXPECT_EQ(Combatant::IDCheckTypeUnitTo(id).UnitName(side), name);
}

TEST_F(BattleResultTest, AnUnfoldedCardGoesToTheLogOfResults) {
  LogResult::Instance->isActive = true;
  BattleControllerBase::instance->attackerPTE = {{"h001t1c1", "Bow", "e001", 1500}, {"h002t1c1", "Orb", "e001", 500}};
  UIPanelController::Instance->battleResult->OpenBattleResult();
  EXPECT_EQ(Play().Run(R"(tap "Hazel card")"), std::nullopt);
  std::ifstream file(LogResult::Instance->ExecuteLog());
  EXPECT_THAT(std::string(std::istreambuf_iterator<char>(file), {}),
              testing::AllOf(testing::HasSubstr(",,,Bow,1500,75.0%,"), testing::Not(testing::HasSubstr("Orb"))));
}

TEST_F(BattleResultTest, TheRewardLeavesOutWhatCameInBeforeTheBattle) {
  CurrencyStorages::Instance->AddCoin(500'000, Gain::Gift);
  T_WaveControl::instance->StartBattle();
  CurrencyStorages::Instance->AddCoin(70, Gain::Gift);
  T_WaveControl::instance->ExitBattle();
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  EXPECT_EQ(BattleResultController::Instance()->lastBattleCoin, 70);
}

TEST_F(BattleResultTest, WhatWouldBeDividedByNothingReadsZero) {
  BattleControllerBase::instance->attackerPTE = {{"s001", "Bite", "e001", 0}};
  UIPanelController::Instance->battleResult->OpenBattleResult();
  EXPECT_EQ(Play().Run(R"(expect "*Damage/Sec : 0.00*"
                          expect "Biscuit card/0.0%"
                          tap Details
                          expect "T: 0.00"
                          expect "Castle card/0.0%")"),
            std::nullopt);
}

}  // namespace
