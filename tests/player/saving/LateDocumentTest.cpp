#include "app/scenes/DataSceneName.h"
#include "bosses/progress/PlayerBattleWorldBoss.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/formations/UITeamFormat.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/core/Scenes.h"
#include "engine/data/Json.h"
#include "game/Game.h"
#include "live/adverts/DoubleCoin.h"
#include "live/autobattle/BattleSpeedTime.h"
#include "live/login/DailyReward.h"
#include "live/mail/MailStore.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "support/LateGame.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buildings/BuildingItemShop.h"
#include "town/homecoming/HeroHomecomingPanelControl.h"
#include "town/markets/BlackMarketPanelControl.h"
#include "town/miner/MinerControl.h"

namespace {

class LateDocument : public GameTest {
 protected:
  // The clock goes on from where it was.
  void StartAgain(const char* lostFile = nullptr) {
    const DateTime now = DateTime::UtcNow();
    RestartEngine();
    if (lostFile) {
      ASSERT_TRUE(std::filesystem::remove(Engine::Options().dataFolder / lostFile));
    }
    DateTime::ShiftVirtualClock(now - DateTime::UtcNow());
    StartGame();
  }

  // By the game's own means wherever that takes no more than a moment.
  static void UseEverything() {
    CurrencyStorages::Instance->AddCrystal(100'000, Gain::Gift);
    for (BuildingItemShop* shop : Scenes::FindAll<BuildingItemShop>()) {
      const std::string& id = shop->Wares().front().id;
      shop->Purchase(id);
      shop->Upgrade(id);
      shop->Equip(id);
    }
    ArcherLabPanelControl& lab = *Scenes::Find<ArcherLabPanelControl>();
    lab.Purchase(*lab.arrowDataList.back());
    lab.EquipArrow(*lab.arrowDataList.back());
    HeroHomecomingPanelControl::Instance->LevelUp("h003t3c1", ModifyStatsType::Damage);
    MinerControl::Instance->WorkerTypeSet(1, *MinerControl::WorkerTypes().back());
    UITeamFormat::Instance->SaveFormation(1);
    DailyReward::Instance->CallClaimReward();
    DoubleCoin::Instance->GetCoin();
    MailStore::Instance->Collect(MailCategory::System, MailStore::Instance->Mails().List(MailCategory::System).at(0));
    cloud::Device().accounts.SetChooser([](const auto& accounts, auto pick) { pick(accounts[0]); });
    CloudAuthenticationControl::Instance->OnLinkAnonymousToGoogle();
    RunSeconds(1);
    Scenes::Find<BlackMarketPanelControl>()->stock->RenewWhenDue();
    ArcherShopPanelControl& tailor = *Scenes::Find<ArcherShopPanelControl>();
    const SkinTownArcher& skin = TownArchersCollectorControl::Instance->skinController->GetDataSkins().back();
    tailor.BuySkin(skin);
    tailor.ChangeSkin(skin.skinName);
    BattleSpeedTime::Instance->TopUp(std::chrono::minutes(7));
    for (const DataWorldBoss* boss : ReadDataWorldBoss::Instance().bossUnits) {
      PlayerBattleWorldBoss::AddProgress(boss->ID());
      PlayerBattleWorldBoss::AddLoseProgress(boss->ID());
    }
    HeadlessPlayer().PlayBattle();
    PlayOrThrow(R"(
      quiet
      tap Battle
      wait 2
      castle-falls
      tap "Lost wave/Castle" within 20
      tap Replay
      wait 2
      castle-falls
      tap "Lost wave/Castle" within 20
      wait 2
    )");

    FB_SaveData& save = *SaveDataController::TemporarySave();
    save.User_ReplayCount = 4;
    save.SkippedWave = 20;
    save.LandIncome = {7, 1, 100 * 86'400};
    save.MinerClockSetBackSec = 100 * 86'400;
    save.OtherRewardClaim = {3, DateTime::Of({2026, 1, 1})};
    save.OtherWaveWeek = {DateTime::Of({2025, 12, 22}), 5};
    save.NavigatorTip = SaveDataMerge::InitDataOld().NavigatorTip;
    save.WorldBossReward = {ReadDataWorldBoss::Instance().GetIdWB(0), true, {{.ItemID = "i003", .Amount = 2}}};
  }
};

TEST_F(LateDocument, IsTheSameWhenSavedLoadedAndSavedAgain) {
  GrowLateGame();
  UseEverything();
  const Json first = SaveAndReadBack();
  Json blank = EncodeSave({});
  // The server has answered all.
  blank.erase("Reports");
  for (const auto& [field, value] : first.items()) EXPECT_NE(value, blank.value(field, Json())) << field << " is not in use";

  const std::pair<const char*, std::function<void()>> loads[] = {
      {"a new start", [this] { StartAgain(); }},
      {"a start without the device's own save", [this] { StartAgain("SaveFile.json"); }},
      {"a rollback", [] { SaveDataManager::Instance->LoadOnCloudStorage(); }},
      {"the way home from a duel", [] { Scenes::Load(DataSceneName::SCENE_MAIN); }},
  };
  for (const auto& [name, load] : loads) {
    load();
    RunSeconds(3);
    ASSERT_TRUE(Game::IsReady());
    EXPECT_EQ(Json::diff(first, SaveAndReadBack()), Json::array()) << "after " << name;
  }
}

}  // namespace
