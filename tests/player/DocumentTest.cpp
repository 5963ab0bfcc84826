#include "engine/data/SaveFile.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/CloudWriteTable.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveManager.h"
#include "support/BigSave.h"
#include "support/EngineTest.h"

namespace {

using namespace std::chrono_literals;

class DocumentTest : public EngineTest {
 protected:
  static FB_SaveData& HandOver(FB_SaveData save = {}) {
    if (!SaveDataController::Instance) Root().AddChild<SaveDataController>("Save");
    SaveDataController::isCloudLoaded = true;
    SaveDataController::SetTemporarySave(std::move(save));
    return *SaveDataController::TemporarySave();
  }
};

TEST_F(DocumentTest, ADocumentComesBackAsItWasStored) {
  FB_SaveData save = BigSave();
  save.WP_LastReset = DateTime::Of({2026, 1, 5}) + TimeSpan(1);
  save.Player_WorldMapProgresses = {{"spot", MapSpotStatus::Invade, 3}};
  const Json stored = Json::parse(ToText(EncodeSave(save)));
  EXPECT_EQ(stored.size(), 75u);
  EXPECT_EQ(stored["Player_WorldMapProgresses"][0], Json({{"id", "spot"}, {"mapSpotStatus", 2}, {"levelUpgarde", 3}}));
  EXPECT_TRUE(stored["NavigatorTip"].is_null());

  const FB_SaveData loaded = DecodeSave(stored);
  EXPECT_EQ(EncodeSave(loaded), stored);
  EXPECT_EQ(loaded.WP_LastReset, save.WP_LastReset);
  EXPECT_EQ(loaded.Currency.Coin, save.Currency.Coin);
  EXPECT_EQ(EncodeSave(DecodeSave({{"PlayerName", nullptr}, {"HeroContainers", nullptr}})), EncodeSave({}));
}

TEST_F(DocumentTest, UpgradesFillWhatIsMissingAndTouchNothingElse) {
  const FB_SaveData fresh = SaveDataMerge::InitDataNew0();
  EXPECT_EQ(EncodeSave(HandOver(fresh)), EncodeSave(fresh));

  FB_SaveData old{.NavigatorTip = SaveDataMerge::InitDataOld().NavigatorTip, .AppVersion = "0.0.1"};
  old.NavigatorTip->isFirstBattle = false;
  const FB_SaveData upgraded = HandOver(old);
  EXPECT_EQ(ToJson(upgraded.Player_Navigator), ToJson(FB_PlayerNavigator{.isNavFirstBattle = true}));
  EXPECT_EQ(upgraded.AppVersion, Engine::Version());
  EXPECT_EQ(upgraded.TimeCreateAccount, DateTime::UtcNow());
  EXPECT_EQ(upgraded.QuestProgress.value().weeklyQuestProgress.questStartDate, DateTime::UtcNow() - 168h);
  EXPECT_EQ(upgraded.DailyRewardClaim.value().lastClaim, DateTime::UtcNow() - 24h);

  old.Player_Navigator.emplace();
  EXPECT_FALSE(HandOver(old).Player_Navigator->isNavFirstBattle);
}

struct Listener : FetchDataBase {
  std::function<void()> onLoaded;
  void OnClodDataLoaded() override { onLoaded(); }
};

TEST_F(DocumentTest, ComponentsAreToldByPriorityOneAFrame) {
  std::string told;
  const auto add = [&](
                       std::string name, int priority, std::function<void()> also = [] {}) -> Listener& {
    auto& listener = Root().AddChild<Listener>(name);
    listener.onLoaded = [&told, name, also] { told += name + " ", also(); };
    SaveDataController::RegisterFetchData(&listener, priority);
    return listener;
  };
  Listener& doomed = add("doomed", 4);
  SaveDataController::RegisterFetchData(&add("moved", 0), 9);
  add("thrower", 2, [] { throw std::runtime_error("broken"); });
  add("second", 2);
  add("first", 1, [&] { doomed.object().Destroy(); });
  HandOver();
  add("late", 0);
  for (int frame = 0; frame < 3; ++frame) RunFrames(), told += "| ";
  EXPECT_EQ(told, "first | thrower second | moved | ");
  EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("broken")));
  RunFrames();
  EXPECT_TRUE(SaveDataController::IsRebuilt());
}

TEST_F(DocumentTest, PlayTimeIsCountedOnceAndNotCarried) {
  FB_SaveData& save = HandOver({.userPlayTime = FB_UserPlayTime{.totalPlayTime = {0, 23, 30, 0}}});
  for (const auto played : {100min, 5min}) {
    DateTime::ShiftVirtualClock(played);
    SaveDataController::PreQuitApp();
  }
  EXPECT_EQ(ToJson(save.userPlayTime->totalPlayTime), ToJson(FB_ConvertedTimeSpan{0, 24, 75, 0}));
}

TEST_F(DocumentTest, TheBackupWinsOverASlotAndACopyComesFirst) {
  SaveFile::Open("SaveFile").Set("mark", 1);
  Instantiate(
      [](Object& parent) -> SaveManager& {
        auto& manager = parent.AddChild<SaveManager>("Slots");
        manager.IsSlotSave = manager.isRollbackToBackup = manager.isCopySave = true;
        manager.slot = SaveSlot::Slot1;
        manager.copyTo = SaveSlot::Backup;
        return manager;
      },
      Root());
  EXPECT_EQ(SaveFile::Default().Name(), "SaveOnSlot_Backup");
  EXPECT_EQ(SaveFile::Default().Get<int>("mark"), 1);
}

struct Repeats : CloudWriteTable<std::map<std::string, int>> {
  std::string heard;
  std::string Collection() const override { return "user_log_event_repeat"; }
  std::string Document() const override { return cloud::Get().auth.CurrentUser().value_or(cloud::User{"nobody"}).UserId; }
  bool IsCloseDebug() const override { return false; }
  void StoredSnapshotExists(const cloud::Snapshot& snapshot) override { heard += ToText(snapshot.Data()); }
  void StoredSnapshotDoseNotExists() override { heard += "missing "; }
};

TEST_F(DocumentTest, AWriteTableHearsNothingOfAFailedRead) {
  Repeats table;
  table.LoadOnCloud();
  cloud::Get().auth.SignInAsGuest({});
  RunFrames(2);
  table.LoadOnCloud();
  table.ValueStored["win"] = 2;
  table.SaveOnCloud();
  table.LoadOnCloud();
  RunFrames(2);
  EXPECT_EQ(table.heard, R"(missing {"win":2})");
}

}  // namespace
