#include "battle/castle/ManaPlayer.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/CastleTest.h"
#include "collections/castle/CastleSprite.h"
#include "engine/data/Json.h"
#include "engine/play/Play.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataManager.h"

namespace {

class FormationsTest : public CastleTest {
 protected:
  // An hour's worth of everything that the castle remembers, in the cloud.
  static void BuildUp() {
    Wallet().AddCoin(47'000, Gain::Loot);
    Castle().JustLevelUp(11);
    Archers().JustLevelUp(4);
    ASSERT_TRUE(MyPurchasedController::Instance->PurchasedUnit(Unit("h004t1c1"), 5000));
    RaiseTo(7, "h004t1c1");
    Place("h004t1c1", 7);
    Heroes().RemoveUnitOnSlot(Unit("h002t1c1"));
    Place("w001t1c1", 0);
    RunSeconds(1.2f);
  }

  static void ExpectBuiltUp() {
    EXPECT_EQ(LineUpOf(Heroes()), (LineUp{{0, "h001t1c1"}, {2, "h003t1c1"}, {7, "h004t1c1"}}));
    EXPECT_EQ(LineUpOf(Towers()), (LineUp{{0, "w001t1c1"}}));
    ASSERT_TRUE(Heroes().slots[7]->IsUse());
    EXPECT_EQ(Heroes().slots[7]->Level(), 7);
    EXPECT_TRUE(Record("h002t1c1"));
    EXPECT_FALSE(Record("h005t1c1"));
    EXPECT_EQ(Castle().Level(), 12);
    EXPECT_EQ(Heroes().SlotCount(), 8);
    EXPECT_EQ(Towers().SlotCount(), 1);
    EXPECT_EQ(ManaPlayer::Instance->levelCurrent, 12);
    EXPECT_EQ(Wallet().Coin(), 42'000);
    const CollectEachSideDataUnits& fighters = *CollectDataAllUnit::Instance->playerSide;
    EXPECT_EQ(fighters.unitHero.size(), 3u);
    EXPECT_EQ(fighters.unitTower.size(), 1u);
    EXPECT_EQ(fighters.unitTownArcher.size(), 5u);
  }

  static void RollBack() {
    const int before = SaveDataController::DocumentNumber();
    SaveDataManager::Instance->LoadOnCloudStorage();
    ASSERT_TRUE(RunUntil([&] { return SaveDataController::DocumentNumber() > before; }));
    WaitForCastle();
  }
};

TEST_F(FormationsTest, TheCastleIsTheSameAfterARestart) {
  BuildUp();
  RestartGame();
  ExpectBuiltUp();
}

TEST_F(FormationsTest, WhatThePlayerBuysOrRearrangesSurvivesAKillTwoSecondsLater) {
  BuildUp();
  const std::pair<const char*, std::function<void()>> deeds[] = {
      {"castle level", [] { Castle().UpgradeClick(); }},
      {"hero level", [] { Heroes().LevelUp(Unit("h004t1c1"), 1); }},
      {"purchase", [] { MyPurchasedController::Instance->PurchasedUnit(Unit("h005t1c1"), 9000); }},
      {"saved formation", [] { UITeamFormat::Instance->SaveFormation(0); }},
      {"cleared place", [] { Towers().ClearOnSlot(0); }},
      {"loaded formation", [] { UITeamFormat::Instance->LoadFormation(0); }},
      {"archer level, then off to battle", [] { Archers().UpgradeClick(), T_WaveControl::instance->StartBattle(); }}};
  const auto progress = [] {
    return std::tuple(Wallet().Coin(), Castle().Level(), Archers().Level(), ToJson(Document().HeroContainers), LineUpOf(Towers()),
                      UITeamFormat::Instance->FindGroup(UITeamFormat::keys[0], "HERO") != nullptr);
  };
  for (const auto& [name, deed] : deeds) {
    RestartGame();
    const auto before = progress();
    deed();
    const auto after = progress();
    ASSERT_NE(after, before) << name;
    RunSeconds(2);
    RestartGame();
    EXPECT_EQ(progress(), after) << name;
  }
}

TEST_F(FormationsTest, LevelsBoughtInARowAreOneSaveAndAnIdleCastleIsNone) {
  BuildUp();
  RestartGame();
  const auto saves = std::make_shared<int>(0);
  SaveDataManager::Instance->Saved.Add(&Castle(), [saves] { ++*saves; });
  RunSeconds(3);
  EXPECT_EQ(*saves, 0);
  for (int tap = 0; tap < 5; ++tap) Archers().UpgradeClick(), RunFrames(6);
  RunSeconds(3);
  EXPECT_EQ(*saves, 1);
}

TEST_F(FormationsTest, TheCastleIsTheSameOnAnotherDevice) {
  const auto chooseFirstAccount = [] { cloud::Get().accounts.SetChooser([](const auto& accounts, auto pick) { pick(accounts.at(0)); }); };
  BuildUp();
  chooseFirstAccount();
  CloudAuthenticationControl::Instance->OnLinkAnonymousToGoogle();
  ASSERT_TRUE(RunUntil([] { return !CloudAuthenticationControl::Instance->CheckIsAnonymous(); }));

  const std::filesystem::path sharedCloud = Engine::Options().dataFolder / "cloud.sqlite";
  EngineOptions otherDevice;
  otherDevice.dataFolder = TempFolder() / "other";
  RestartEngine(otherDevice);
  cloud::Device(sharedCloud);
  StartGame();
  ASSERT_EQ(LineUpOf(Heroes()), kFirstHeroes);

  const int guestDocument = SaveDataController::DocumentNumber();
  chooseFirstAccount();
  CloudAuthenticationControl::Instance->OnGoogleSignIn();
  ASSERT_TRUE(RunUntil([&] { return SaveDataController::DocumentNumber() > guestDocument; }));
  WaitForCastle();
  ExpectBuiltUp();
}

TEST_F(FormationsTest, ARollbackTakesBackAllThatWasNotSaved) {
  BuildUp();
  const size_t parts = Castle().castleSprite->object().Children().size();
  SaveDataManager::Instance->isDisableSaveCloud = true;
  Castle().JustLevelUp(100);
  Archers().JustLevelUp(10);
  RaiseTo(17, "h004t1c1");
  Place("h005t1c1", 11);
  Place("w002t1c1", 3);
  Place("h001t1c1", 1);

  RollBack();
  ExpectBuiltUp();
  EXPECT_EQ(Castle().castleSprite->object().Children().size(), parts);
}

TEST_F(FormationsTest, AfterARollbackInMidBattleTheCastleFightsAgain) {
  BuildUp();
  T_WaveControl::instance->StartBattle();
  RunSeconds(5);
  RollBack();
  const auto isAtTheCastle = [] { return GameState::Is(StateGame::PreparePhase); };
  ASSERT_TRUE(RunUntil(isAtTheCastle));
  ExpectBuiltUp();

  const int wave = Document().Wave;
  T_WaveControl::instance->StartBattle();
  ASSERT_TRUE(RunUntil(isAtTheCastle, 180));
  EXPECT_EQ(Document().Wave, wave + 1);
}

TEST_F(FormationsTest, SavesAndFurtherLoadsInTheMiddleOfALoadLoseNobody) {
  BuildUp();
  for (int frames = 0; frames < 40; ++frames) {
    SaveDataController::SetTemporarySave(Document());
    for (int frame = 0; frame < frames; ++frame) {
      SaveDataManager::Instance->SaveOnLocalStorage();
      RunFrames();
    }
  }
  WaitForCastle();
  ExpectBuiltUp();
}

TEST_F(FormationsTest, AnotherAccountsCastleStartsEmpty) {
  FB_SaveData newcomer = Document();
  newcomer.HeroContainers.clear();
  newcomer.TeamFormats.clear();
  BuildUp();
  LoadDocument(newcomer);
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
  EXPECT_EQ(LineUpOf(Towers()), LineUp{});
}

TEST_F(FormationsTest, AUnitThatNoLongerExistsLeavesItsPlaceEmptyAndItsRecordAlone) {
  FB_SaveData document = Document();
  document.HeroContainers.push_back({.ID = "h999t1c1", .Slot = 1, .SharedLevel = 33, .AutoSkill = 0, .Weapon = {}, .Accessory = {}});
  document.TeamFormats = {{"current", "HERO", {{"h001t1c1", 0}, {"h999t1c1", 1}, {"nonsense", 2}}},
                          {"current", "LEADER", {{"l001t1c1", 0}}}};
  LoadDocument(document);

  EXPECT_EQ(LineUpOf(Heroes()), (LineUp{{0, "h001t1c1"}}));
  EXPECT_TRUE(Heroes().castleSlotButtons[1]->plusSign->IsActive());
  EXPECT_EQ(Document().HeroContainers.back().SharedLevel, 33);
  EXPECT_TRUE(UITeamFormat::Instance->FindGroup("current", "LEADER"));
}

TEST_F(FormationsTest, ACardKeepsALineUpUntilItIsLoadedAgain) {
  BuildUp();
  UITeamFormat::Instance->OnClickTeamFormat();
  ASSERT_EQ(Play().Run("tap OK\ntap \"Formation 2\"\ntap Save\ntap Yes\nwait for \"Save Formation 2\""), std::nullopt);
  Place("h002t1c1", 0);
  Towers().RemoveUnitOnSlot(Unit("w001t1c1"));
  RunSeconds(2);
  RestartGame();

  const LineUp changed = LineUpOf(Heroes());
  UITeamFormat::Instance->OnClickTeamFormat();
  ASSERT_EQ(Play().Run("tap \"Formation 1\"\ntap Load\nwait for \"Formation 1 is empty\"\ntap \"Formation 2\"\ntap Load\ntap No"),
            std::nullopt);
  EXPECT_EQ(LineUpOf(Heroes()), changed);
  ASSERT_EQ(Play().Run("tap Load\ntap Yes"), std::nullopt);
  ExpectBuiltUp();
}

}  // namespace
