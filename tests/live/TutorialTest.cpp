#include "LiveTest.h"
#include "app/Upstairs.h"
#include "app/panels/UIPanelController.h"
#include "app/settings/SettingControl.h"
#include "app/texts/LocalizedCore.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/play/Play.h"
#include "engine/play/Sight.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/tutorial/NavigatorCondition.h"
#include "live/tutorial/NavigatorManager.h"
#include "support/LateGame.h"
#include "town/items/screens/UIInventoryPanel.h"

namespace {

using enum PhaseNavigator;

class Tutorial : public LiveTest {
 protected:
  Tutorial() { NavigatorManager::isDisableNav = false; }

  static const std::vector<NavigatorStep>& Steps() { return NavigatorCondition::Instance->steps; }
  static bool IsDone(PhaseNavigator phase) { return NavigatorCondition::IsCompletedNav(phase); }
  static void Offer(PhaseNavigator phase) { Upstairs::OfferTutorial(phase, 0.5f); }
  static void Do(const std::string& script) {
    Play play;
    EXPECT_EQ(play.Run(script), std::nullopt);
  }
};

TEST_F(Tutorial, EveryLineIsTranslated) {
  for (const NavigatorStep& step : Steps())
    for (const NavigatorLine& line : step.lines)
      for (const Language language : {Language::English, Language::Thai, Language::Portuguese})
        EXPECT_NE(ExtensionLocalized::Localized(line.text, language), ExtensionLocalized::WithoutWhiteSpace(line.text));
}

// A new player has hardly any of the things that the steps point at.
TEST_F(Tutorial, EveryStepCanBeHeardToItsEndOrLeftAtAnyLineEvenWithoutItsTargets) {
  for (NavigatorStep step : Steps()) {
    for (NavigatorLine& line : step.lines) {
      line.onClose = {};
      if (line.buttons == NavigatorLine::Buttons::SkipOnly) line.target = {};
    }
    for (size_t heard = 0; heard <= step.lines.size(); ++heard) {
      SCOPED_TRACE(fmt::format("{} after {} lines", step.phase, heard));
      Document().Player_Navigator.emplace();
      NavigatorManager::Instance->OpenNavPanel(step);
      for (size_t line = 0; line < heard; ++line) {
        EXPECT_EQ(Time::scale, 0);
        Do("tap \"Go on/Text\"");
      }
      if (heard < step.lines.size()) Do("key back");
      ASSERT_FALSE(NavigatorManager::IsShowing());
      EXPECT_TRUE(IsDone(step.phase));
      EXPECT_EQ(Time::scale, 1);
      EXPECT_FALSE(Sight().Shows("Tutorial shade"));
    }
  }
}

TEST_F(Tutorial, AStepIsDueAtItsPointAndPassedBeyondIt) {
  enum class Fate { NotYet, Due, Passed };
  const auto level = [](int value) { return [value] { Document().Currency.Level = value, Document().Currency.EXP = 2; }; };
  const auto wave = [](int value) { return [value] { Document().Wave = value; }; };
  const auto heroes = [](size_t count) { return [count] { Document().HeroContainers.resize(count); }; };
  const auto towerPlaces = [](int castle) { return [castle] { TowerCollectorControl::Instance->UpdateSlot(castle, true); }; };
  const std::tuple<PhaseNavigator, std::function<void()>, Fate> cases[] = {
      {Welcome, wave(1), Fate::Due},
      {Welcome, [] { Document().Currency.Coin = 2; }, Fate::Passed},
      {Battle, wave(2), Fate::Passed},
      {LevelUp, level(1), Fate::NotYet},
      {LevelUp, level(2), Fate::Due},
      {LevelUp, level(3), Fate::Passed},
      {Quest, wave(7), Fate::NotYet},
      {Quest, wave(8), Fate::Due},
      {Quest, wave(9), Fate::Passed},
      {PurchaseUnit, heroes(4), Fate::Due},
      {PurchaseUnit, heroes(5), Fate::NotYet},
      {PurchaseUnit, heroes(6), Fate::Passed},
      {InfoHeroPanel, [] { Document().HeroContainers.at(0).SharedLevel = 2; }, Fate::Passed},
      {UnlockSlotTower, towerPlaces(10), Fate::Due},
      {UnlockSlotTower, towerPlaces(20), Fate::NotYet},
      {UnlockSlotTower, towerPlaces(56), Fate::Passed},
      {UnlockSlotBuilding, level(4), Fate::Passed},
      {WorldBoss_Ready, wave(33), Fate::Due},
      {WorldBoss_FWin, wave(33), Fate::NotYet},
      {WorldBoss_FWin, [] { Document().Player_Navigator->isNavWorldBossReady = true; }, Fate::Due},
      {SelectSlotHero, wave(1), Fate::NotYet},
  };
  const FB_SaveData fresh = Document();
  for (const auto& [phase, arrange, fate] : cases) {
    NavigatorManager::isDisableNav = false;
    arrange();
    Offer(phase);
    EXPECT_EQ(NavigatorManager::IsBusy() ? Fate::Due : IsDone(phase) ? Fate::Passed : Fate::NotYet, fate) << EnumName(phase);
    NavigatorManager::isDisableNav = true;
    Document() = fresh;
    RunFrames(2);
  }
}

// That step is for beginners only, so the first player levels must not come too fast.
TEST_F(Tutorial, AnOrdinaryPlayerOpensTheSecondBuildingPlaceInTimeToHearOfIt) {
  NavigatorManager::isDisableNav = true;
  const NavigatorStep& step = *std::ranges::find(Steps(), UnlockSlotBuilding, &NavigatorStep::phase);
  HeadlessPlayer().PlayUntil(8);
  EXPECT_GE(Document().CastleLevel, DataUnitUnlock::UNLOCK_SLOT_BUILDING[1]);
  EXPECT_FALSE(step.IsAboveCondition());
}

TEST_F(Tutorial, StepsComeOnceAndInOrderAndGiveTheCollectionBack) {
  Document().Player_Navigator->isNavFirstInfoPanel = true;
  HeroCollectorControl::Instance->ShowLists();
  Document().Wave = 8;
  Document().Currency.Level = 2;
  Document().Currency.EXP = 2;
  for (const PhaseNavigator phase : {LevelUp, Quest, LevelUp}) Offer(phase);
  Do(R"(wait for "You reached a new level*"
        expect no Collection
        tap Skip
        wait for "Quests are open*"
        tap Skip
        wait for Collection
        wait 2
        expect no Speech)");
}

TEST_F(Tutorial, AStepSweepsTheBagAwayAndGivesItBack) {
  Document().Wave = 8;
  UIPanelController::Instance->inventoryPanel->OpenPanel();
  Offer(Quest);
  Do(R"(wait for "Quests are open*"
        expect no "Bag window"
        tap Skip
        wait for "Bag window")");
}

TEST_F(Tutorial, AHerosPlaceIsPointedAtAsSoonAsThereIsAHeroForIt) {
  PlayOrThrow(R"(place h004t1c1 12
                 castle 3
                 tap OK
                 wait 2
                 expect no Speech
                 place h004t1c1 3
                 wave 6
                 wait 2
                 expect no Speech
                 place h004t1c1 12
                 wave 7
                 wait for "A new hero slot*")");
}

TEST_F(Tutorial, TheFirstWorldBossIsFoughtWithoutTheWindowThatWasSweptAway) {
  Document().Wave = 20;
  AutoBattleTimeSystem::Instance->JustAddTime(10);
  AutoBattleTimeSystem::Instance->BtnFunc();
  UIPanelController::Instance->inventoryPanel->OpenPanel();
  Offer(WorldBoss_Ready);
  Do(R"(tap Next
        tap accept
        wait for "Fire Demon"
        expect no "Bag window")");
  EXPECT_TRUE(GameState::IsPlaying());
  EXPECT_TRUE(AutoBattleTimeSystem::IsOn());
  EXPECT_EQ(Time::scale, 1);
}

TEST_F(Tutorial, AStepWaitsForAWindowThatWouldNotComeBackAndForTheEndOfABattle) {
  Document().Wave = 8;
  UIPanelController::Instance->settingPanel->OpenPanel();
  Offer(Quest);
  RunSeconds(3);
  EXPECT_FALSE(NavigatorManager::IsShowing());

  UIPanelController::Instance->settingPanel->ClosePanel();
  T_MainGamePanel::Instance->Battle();
  RunSeconds(3);
  EXPECT_FALSE(NavigatorManager::IsShowing());
  T_WaveControl::instance->ExitBattle();
  Do("wait for \"Quests are open*\"");
}

TEST_F(Tutorial, APlayerWhoIsQuickerThanTheWelcomeIsShownTheBattle) {
  Offer(Welcome);
  Do(R"(tap Battle
        wait for "This bar shows*"
        tap Skip)");
  T_WaveControl::instance->ExitBattle();
  RunSeconds(4);
  EXPECT_FALSE(NavigatorManager::IsBusy());
}

TEST_F(Tutorial, AutoBattleGoesOnOnceTheGuardIsHeardAndHisWindowClosed) {
  AutoBattleTimeSystem::Instance->JustAddTime(10);
  AutoBattleTimeSystem::Instance->BtnFunc();
  ASSERT_TRUE(AutoBattleTimeSystem::IsOn());
  Document().Wave = 8;
  Offer(Quest);
  EXPECT_FALSE(AutoBattleTimeSystem::IsOn());
  Do("wait for \"Quests are open*\"");
  UIPanelController::Instance->settingPanel->OpenPanel();
  Do("tap Skip\nwait 3");
  EXPECT_FALSE(AutoBattleTimeSystem::IsOn());
  Do("key back\nwait for \"WAVE *\"");
  EXPECT_TRUE(AutoBattleTimeSystem::IsOn());
}

TEST_F(Tutorial, AReloadKeepsTheLineAndWhatWasHeardOutlivesAKillButNotADeletedSave) {
  Offer(Welcome);
  Do("tap Next");
  SaveDataController::SetTemporarySave(Document());
  Settle();
  Do(R"(expect "Monsters march*"
        tap Skip)");
  Settle();
  Kill();
  EXPECT_TRUE(IsDone(Welcome));
  Upstairs::SaveDeleted();
  EXPECT_FALSE(IsDone(Welcome));
}

TEST_F(Tutorial, TheServerCanTakeSkipAndTheBackKeyAway) {
  Publish({"remote_config", "values"}, std::map<std::string, std::string>{{"Nav_Skip_FirstPlay", "true"}});
  Kill();
  NavigatorManager::isDisableNav = false;
  Offer(Welcome);
  Do(R"(wait for Next
        expect no Skip
        key back
        expect Next)");
}

}  // namespace
