/*
 * Follows a land from the map through its battle to the result, and then the level, price and
 * income that a conquered land has. March starts a land's battle and Settle ends it as a win,
 * while tests of levels and income call MapPassed and skip the fighting. Progress lives partly in
 * the saved document and partly in SaveData on the device, so several tests restart the game or
 * reload the document to see which of the two prevails. The battle mode and the environment must
 * return to those of home waves afterwards.
 */
#include <chrono>

#include "app/helpers/Extension.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/DataSceneName.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/camera/CameraControl.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/UIDetailLand.h"
#include "bosses/worldmap/UIEndBattleLand.h"
#include "bosses/worldmap/UIWorlMapController.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "engine/core/Scenes.h"
#include "engine/data/Assets.h"
#include "engine/data/DateTime.h"
#include "engine/ui/Text.h"
#include "player/account/VersionControl.h"
#include "player/document/FB_SaveData.h"
#include "player/document/SaveData.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"
#include "player/wallet/CurrencyTime.h"
#include "support/GameTest.h"

namespace {

// Refers to the shared definition, and the id must exist. Tests that alter a land take a copy
// first.
const WorldMapLandData& Land(const char* id = "land01") { return *DataWorldMapPoints::Instance().Find(id); }

struct WorldMapTest : GameTest {
  static PlayerMapProgress& Progress() { return *PlayerMapProgress::Instance; }
  static CurrencyStorages& Wallet() { return *CurrencyStorages::Instance; }
  static UIEndBattleLand& Result() { return *UIPanelController::Instance->endBattleLand; }
  static bool IsMapOpen() { return BattleModeSetting::Instance->isWorldMapOpen; }

  // A failed ASSERT leaves only this helper, and the test that called it goes on.
  static void March(const WorldMapLandData& land) {
    WorldMapSystem::Instance->StartLandBattle(land);
    ASSERT_TRUE(RunUntil(GameState::IsPlaying, 2));
  }

  // EndBattle with the castle still standing counts as a victory. The seconds let the result be
  // settled and shown.
  static void Settle() {
    T_WaveControl::instance->EndBattle();
    RunSeconds(3);
  }
};

TEST_F(WorldMapTest, PricesAndIncomesRoundHalvesToEven) {
  WorldMapLandData land;
  land.upgradeCostStart = {CostType::Coin, 5};
  land.upgradeCostMaltPerLv = 0.5f;
  land.rewardPermanent = {{CostType::Coin, 10}};
  land.multPermanentPerLv = {2.5f};
  // The price is start * factor * level: 5 * 0.5 * 1 is 2.5 and goes to the even 2, while level 4
  // gives exactly 10. The income is base + factor * level, so 10 + 2.5 is 12.5 and goes to 12.
  EXPECT_EQ(land.GetCostUpgrade(1), 2);
  EXPECT_EQ(land.GetCostUpgrade(4), 10);
  EXPECT_EQ(land.RewardPermanent(1).front().cost, 12);
}

TEST_F(WorldMapTest, AWonLandIsPaidOnceAndKeptByAGameThatIsClosedOnTheResult) {
  const int crystals = Wallet().Crystal();
  March(Land());
  Settle();
  EXPECT_EQ(Result().statusTxt->text, "Victory");
  // Restarts while the result is still open, so the win and its crystals must have been saved
  // before the player closes the panel.
  RestartGame();
  EXPECT_EQ(Wallet().Crystal(), crystals + 5);
  EXPECT_EQ(Progress().GetLandLevel("land01"), 1);
  // A base of 10 and 2 for the first level.
  EXPECT_EQ(CurrencyTime::Instance->coinPerMinute, 12);
  EXPECT_EQ(T_WaveControl::CurrentWave(), 1);

  // Passing the same land again must not add a second record.
  Progress().MapPassed(Land());
  EXPECT_EQ(SaveDataController::TemporarySave()->WorldMapProgresses.size(), 1u);
}

TEST_F(WorldMapTest, ALostOrLeftBattleWinsNothingAndTheNextWaveIsAtHome) {
  for (const bool leaves : {false, true}) {
    March(Land("land05"));
    EXPECT_EQ(EnvironmentController::Instance->currentEnv, EnvironmentBackground::Land);
    // Either the player leaves or the castle loses all of its health. Both must end in the same
    // result.
    leaves ? T_WaveControl::instance->ExitBattle() : T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true);
    ASSERT_TRUE(RunUntil([] { return Result().IsActivePanel(); }, 10));
    EXPECT_EQ(Result().statusTxt->text, "Lose");
    EXPECT_FALSE(Progress().IsLandConquered(Land("land05")));

    // Closing the result is what brings back the home mode and environment, so these are checked
    // only afterwards.
    UIPanelController::Instance->ClosePanel();
    EXPECT_TRUE(Extension::IsCurrentBattleMode(BattleMode::Wave));
    EXPECT_EQ(EnvironmentController::Instance->currentEnv, EnvironmentBackground::Default);
  }
}

TEST_F(WorldMapTest, ARollbackAnywhereOnTheWayToALandAndBackLeavesAWayHome) {
  const auto openDetails = [] { WorldMapSystem::Instance->LoadAdditiveSceneWorldMap(&Land()); };
  // Wins land02 and not land01, because the checks below expect land01 to stay unconquered in all
  // four cases. This case comes last, and its win must outlive the reload.
  const auto win = [] {
    March(Land("land02"));
    Settle();
  };
  const std::pair<const char*, std::function<void()>> moments[] = {{"on the map", openDetails},
                                                                   {"in a land's battle", [] { March(Land()); }},
                                                                   {"in a boss's cave", [] { March(Land("land07")); }},
                                                                   {"on the result", win}};
  for (const auto& [moment, reach] : moments) {
    SCOPED_TRACE(moment);
    reach();
    RunSeconds(1);
    // The number grows when another document takes the place of the current one. It has to be read
    // before the load is asked for, or the wait could miss the change.
    const int before = SaveDataController::DocumentNumber();
    SaveDataManager::Instance->LoadOnCloudStorage();
    ASSERT_TRUE(RunUntil([&] { return SaveDataController::DocumentNumber() > before; }));
    RunSeconds(3);
    UIPanelController::Instance->CloseAllPanel();
    RunSeconds(2);

    EXPECT_FALSE(IsMapOpen());
    EXPECT_TRUE(GameState::Is(StateGame::PreparePhase));
    EXPECT_TRUE(Extension::IsCurrentBattleMode(BattleMode::Wave));
    EXPECT_EQ(EnvironmentController::Instance->currentEnv, EnvironmentBackground::Default);
    EXPECT_FALSE(Progress().IsLandConquered(Land()));
  }
  EXPECT_TRUE(Progress().IsLandConquered(Land("land02")));
}

TEST_F(WorldMapTest, ALandsOwnWaveIsMadeOnce) {
  WorldMapLandData land = Land();
  land.monster = {.power = 5000, .amountSubWave = 3, .enemyUnlock = 30, .enemies = {{UnitGenre::Normal, 20}, {UnitGenre::Elite, 2}}};
  EXPECT_EQ(WorldMapSystem::Instance->GetMonster(land).SumAmount(), 22);
  // The sum stays at 22, although the land now lists only 20, because the wave made by the first
  // call is used again.
  land.monster.enemies.pop_back();
  EXPECT_EQ(WorldMapSystem::Instance->GetMonster(land).SumAmount(), 22);
}

TEST_F(WorldMapTest, TheBossLandIsFoughtInTheBosssCaveOnceTheMapHasClosed) {
  // Opens the map first, so that the march has something to close before the boss's cave.
  WorldMapSystem::Instance->LoadAdditiveSceneWorldMap();
  March(Land("land07"));
  EXPECT_FALSE(IsMapOpen());
  EXPECT_FALSE(Scenes::IsLoaded(DataSceneName::SCENE_WORLD_MAP));
  EXPECT_TRUE(UIPanelController::Instance->IsZeroPanel());
  EXPECT_TRUE(T_WaveControl::instance->waveConfig->currentWorldBoss);
  RunSeconds(2);
  EXPECT_EQ(CameraControl::Instance->object().Position(), CameraControl::battlePosition);
}

TEST_F(WorldMapTest, LevelsCostEndAtTenAndComeAlongToANewDevice) {
  // Refused because the land isn't conquered yet. The refusal after MapPassed has another cause:
  // there are no coins to pay with.
  EXPECT_FALSE(Progress().BuyUpgrade(Land()));
  Progress().MapPassed(Land());
  EXPECT_FALSE(Progress().BuyUpgrade(Land()));

  const int64_t before = Wallet().Coin();
  Wallet().AddCoin(1'000'000, Gain::Gift);
  while (Progress().BuyUpgrade(Land())) {
  }
  // Each level costs 2,500 times the current one. Going from 1 to 10 pays for levels 1 to 9, whose
  // sum is 45.
  EXPECT_EQ(Wallet().Coin(), before + 1'000'000 - 45 * 2'500);
  RunSeconds(5);
  // Empties what the device itself remembers, after the save has had time to go out, so that level
  // 10 can come only from the document.
  SaveData::WorldMapLandUpgrades.Set({});
  RestartGame();
  EXPECT_EQ(Progress().GetLandLevel("land01"), 10);
  EXPECT_EQ(CurrencyTime::Instance->coinPerMinute, 10 + 10 * 2);
}

TEST_F(WorldMapTest, ALevelGoesBackWithItsPriceAndStaysWithItsPlayer) {
  Progress().MapPassed(Land());
  Wallet().AddCoin(1'000'000, Gain::Gift);
  // Saves the coins before the purchase. The restart comes right after buying, so price and level
  // must both be lost or both be kept, never one without the other.
  SaveDataManager::Instance->SaveAtOnce();
  RunSeconds(1);
  EXPECT_TRUE(Progress().BuyUpgrade(Land()));
  RestartGame();
  EXPECT_EQ(Wallet().Coin(), 1'000'000);
  EXPECT_EQ(Progress().GetLandLevel("land01"), 1);
}

TEST_F(WorldMapTest, OddRecordsLoadAndPayOnlyWhatIsDue) {
  FB_SaveData& document = *SaveDataController::TemporarySave();
  // An unknown land, a land listed twice, a level above the limit and a level for a land that
  // isn't conquered. Land01 counts once at level 10 for 30, land02 takes its level 4 from the
  // device for 26, and land03 pays nothing.
  document.WorldMapProgresses = {"sunken", "land01", "land01", "land02"};
  document.Player_WorldMapProgresses = {{"land01", MapSpotStatus::Conquer, 99}, {"land03", MapSpotStatus::Conquer, 5}};
  SaveData::WorldMapLandUpgrades.Set({{"land02", 4}});
  Progress().OnClodDataLoaded();
  EXPECT_EQ(CurrencyTime::Instance->coinPerMinute, (10 + 10 * 2) + (14 + 4 * 3));
}

TEST_F(WorldMapTest, IncomeCountsFromTheFirstWin) {
  CurrencyTime& income = *CurrencyTime::Instance;
  // Pretends that income has been counting for 500 hours. The first win must start the count anew,
  // so 61 seconds pay for one minute at 12.
  income.CountFrom(DateTime::UtcNow() - std::chrono::hours(500));
  Progress().MapPassed(Land());
  RunSeconds(61);
  const int64_t before = Wallet().Coin();
  income.OnClickCollectCurrency();
  EXPECT_EQ(Wallet().Coin(), before + 12);
}

TEST_F(WorldMapTest, ALockThatALandOpensLeadsThereOnceTheMapIsOffered) {
  // Ties the hero's lock to land02 through a shared key, from which the popup finds the land to
  // name.
  DataUnlockUnitCollect::Instance().MapUnlockKeys = {"ford"};
  Assets::Load<WorldMapLandData>("land02")->benefitKeys = {"ford"};
  DataPlayerHero hero;
  hero.lockKey = "ford";
  LockDetailPanel& popup = *UIPanelController::Instance->lockDetailPanel;
  popup.OpenPanel(hero, "Fern");
  EXPECT_EQ(popup.detailTxt->text, "Play World Map Point Old Wood to Unlock this");
  EXPECT_FALSE(popup.goToBTN->object().IsActive());

  T_WaveControl::SetCurrentWave(WorldMapSystem::wave);
  // Opened a second time because the button is decided upon opening, and the wave has only now
  // reached the one at which the map is offered.
  popup.OpenPanel(hero, "Fern");
  ASSERT_TRUE(popup.goToBTN->object().IsActive());
  popup.goToBTN->InvokeBTN();
  RunSeconds(1);
  EXPECT_TRUE(UIWorlMapController::Instance->uiDetailLand->IsOpening(Land("land02")));

  Progress().MapPassed(Land("land02"));
  EXPECT_TRUE(PlayerUnlockUnit::Instance->IsUnlockLock(hero));
}

TEST_F(WorldMapTest, OnlyTestersAreOfferedTheMap) {
  T_WaveControl::SetCurrentWave(500);
  VersionControl::buildSettingVersion().Version = BuildFlavour::producion;
  // Runs the loading step again under the changed flavour. The button must be hidden even at wave
  // 500.
  WorldMapSystem::Instance->OnClodDataLoaded();
  EXPECT_FALSE(WorldMapSystem::Instance->btn->object().IsActive());
}

}  // namespace
