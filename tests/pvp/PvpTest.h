/*
 * Fixture that carries a test into the arena and back and gives short access to the objects there.
 * The direct way is EnterArena, then WaitForTheFight to pass the countdown, then WaitForResult;
 * Fight plays a battle to its end in one call. Attack and GoHome take the way through the menus
 * instead. Waiting means running the game until a condition holds or time is up. A failed ASSERT
 * in a helper leaves only that helper, and the test goes on.
 */
#pragma once

#include "app/scenes/DataSceneName.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/GameState.h"
#include "cloud/Cloud.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/CastleTest.h"
#include "engine/core/Scenes.h"
#include "engine/data/Preferences.h"
#include "pvp/SceneCurtain.h"
#include "pvp/battle/PVPGameController.h"
#include "pvp/hud/PVPUIController.h"
#include "pvp/hud/PVPUIPanelBattleResult.h"
#include "pvp/hud/PVPUISkillBTNController.h"
#include "pvp/menu/PVPUIPanelToBattlePVP.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/rivals/PVPDataDefenders.h"
#include "pvp/units/PVPCloneCastle.h"
#include "pvp/units/PVPCloneCollector.h"

// The game, with short ways to the arena.
class PvpTest : public CastleTest {
 public:
  using Team = PVPDataTeamComp::Ids;

  // These accessors dereference the current instance without a check, so the scene that owns it
  // must be loaded.
  static PVPDataController& Records() { return *PVPDataController::instance; }
  static const std::vector<PVPRival>& Rivals() { return PVPDataDefenders::Instance->Defenders(); }
  static PVPUIPanelToBattlePVP& Menu() { return *Scenes::Find<PVPUIPanelToBattlePVP>(); }
  static cloud::Faults& Faults() { return cloud::Device().client.faults; }
  static CastleUnit& Walls(UnitTag side) { return PVPCloneCollector::instance->sides[side].cloneCastle->castleUnit(); }
  static const auto& Fighters(UnitTag side) { return PVPCloneCollector::instance->sides[side].cloneDataHeroUnit; }
  static std::string TextOf(Team team) { return PVPDataTeamComp{std::move(team)}.ToText(); }

  static void LoadVeteran(int castleLevel = 100) {
    // Changes only the castle level and keeps the rest of the current document.
    FB_SaveData document = Document();
    document.CastleLevel = castleLevel;
    LoadDocument(document);
  }
  static void WaitForRivals() {
    ASSERT_TRUE(RunUntil([] { return !Rivals().empty(); }));
  }

  // Straight to the countdown, from whichever scene. Both teams are texts as a record holds them.
  static void EnterArena(std::string attack, std::string defence, bool isAuto = true) {
    ASSERT_TRUE(RunUntil([] { return Records().myPvPData() != nullptr; }));
    cloud::Get().connection.WaitForAnswers();
    // The attack is parsed here, and an unreadable one becomes an empty team. The defence is
    // handed over as raw text, so that the game itself has to cope with it.
    Records().SetBattle({.record = {.DefendComp = std::move(defence)}}, PVPDataTeamComp::Parse(attack).value_or(PVPDataTeamComp()));
    // Written on each entry, so a choice made by an earlier battle does not carry over.
    Preferences::SetInt(PVPUISkillBTNController::AUTO_SKILL_PVP, isAuto);
    const SceneLoad load = Scenes::Load(DataSceneName::SCENE_PVP);
    ASSERT_TRUE(RunUntil([&] { return load.IsDone(); }));
    RunFrames();
  }
  static void WaitForTheFight() { ASSERT_TRUE(RunUntil(GameState::IsPlaying)); }

  struct Outcome {
    bool isWin;
    float seconds;
  };
  static Outcome Fight(const Team& attack, const Team& defence) {
    EnterArena(TextOf(attack), TextOf(defence));
    // EXPECT is needed because ASSERT works only in functions that return void. The 130 seconds
    // leave room for the countdown on top of the 120 a battle may last.
    EXPECT_TRUE(RunUntil([] { return PVPGameController::instance->isGameEnd; }, 130));
    // A win needs the enemy's castle at 0 and the player's still standing. Running out of time
    // therefore counts as no win, and so does the fall of both.
    return {Walls(UnitTag::Enemy).currentHealth == 0 && Walls(UnitTag::Player).currentHealth > 0,
            BattleControllerBase::instance->BattleTime()};
  }

  // As the player does.
  static void Attack(PVPRival rival) {
    Menu().OpenPanel();
    Menu().OnClickBattlePvP(std::move(rival));
    WaitBehindTheCurtain();
  }
  static PVPUIPanelBattleResult& Result() { return *PVPUIController::instance->panelBattleResult; }
  static void WaitForResult() {
    ASSERT_TRUE(RunUntil([] { return Result().IsActivePanel(); }, 130));
  }
  static void GoHome() {
    Result().BackToMainScene();
    WaitBehindTheCurtain();
  }
  static void WaitBehindTheCurtain() {
    // The change of scene counts as finished once no curtain is left.
    ASSERT_TRUE(RunUntil([] { return !SceneCurtain::Instance; }));
  }
};
