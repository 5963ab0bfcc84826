#include <gmock/gmock.h>

#include "PvpTest.h"
#include "app/helpers/Extension.h"
#include "app/widgets/ButtonDynamic.h"
#include "cloud/host/Store.h"
#include "engine/data/Json.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataManager.h"
#include "pvp/menu/PVPUISetTeamBattle.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/rivals/PVPMatchMaking.h"
#include "support/Footprint.h"

namespace {

using namespace std::chrono_literals;

// The whole way: the record, the rivals, into the arena and home again.
class VisitTest : public PvpTest {
 protected:
  VisitTest() { Restart(); }

  void Restart() {
    RestartEngine();
    cloud::Local(File());
    StartGame();
  }
  std::filesystem::path File() const { return TempFolder() / "arena.sqlite"; }
  static cloud::DocumentRef RecordOf(const std::string& id = PVPDataController::docName()) { return {PVPUtility::PathCollection(), id}; }
  Json Stored(const cloud::DocumentRef& document = RecordOf()) const { return cloud::Store(File()).Get(document).Data(); }
  static std::vector<std::string> RivalIds() {
    std::vector<std::string> ids;
    for (const PVPRival& rival : Rivals()) ids.push_back(rival.id);
    return ids;
  }
  static void EndBattle(bool isLose) {
    WaitForTheFight();
    PVPGameController::instance->EndBattle(isLose);
    WaitForResult();
    RunSeconds(0.5f);
  }
};

TEST_F(VisitTest, ARecordIsMadeOnlyWhenThereIsNoneAndTeamsKeepANewerRating) {
  RunSeconds(2);
  Json record = Stored();
  EXPECT_EQ(record["MMR"], 2500);
  EXPECT_EQ(record["PlayerName"], Document().PlayerName);
  EXPECT_EQ(record["Histories"].size(), 100);

  record.update({{"MMR", 2777}, {"WinRate", 1 / 3.0}});
  cloud::Store(File()).Put(RecordOf(), record);
  Faults().failNext = 1;
  Records().TryGetData();
  RunSeconds(0.5f);
  Menu().OpenPanel();
  Menu().setTeamBattle->SetTeam(PVPStats::Defender, 2);
  RunSeconds(0.5f);
  record = Stored();
  EXPECT_EQ(record["MMR"], 2777);
  EXPECT_EQ(record["OffendComp"], TextOf(kFirstHeroes));
  EXPECT_EQ(record["DefendComp"], PVPDataTeamComp().ToText());
}

TEST_F(VisitTest, TheTileWaitsForTheCastleAndForSomebodyToFight) {
  LoadVeteran(99);
  RunSeconds(8);
  EXPECT_FALSE(Menu().pvpBtn->object().IsActive());

  cloud::Store store(File());
  for (const cloud::Snapshot& bot : store.Find({.collection = PVPUtility::PathCollection()}))
    if (bot.Id() != PVPDataController::docName()) store.Delete(RecordOf(bot.Id()));
  store.Put(RecordOf("damaged"), {{"MMR", 2500}, {"PlayerName", 5}});
  Document().CastleLevel = 100;
  RunSeconds(8);
  EXPECT_FALSE(Menu().pvpBtn->object().IsActive());

  store.Put(RecordOf("somebody"), ToJson(FB_PVPData()));
  WaitForRivals();
  EXPECT_TRUE(Menu().pvpBtn->object().IsActive());
  EXPECT_THAT(RivalIds(), testing::ElementsAre("somebody"));
}

TEST_F(VisitTest, RivalsAndResultsAreKeptForADay) {
  LoadVeteran();
  WaitForRivals();
  const std::vector<std::string> today = RivalIds();
  ASSERT_EQ(today.size(), 3);
  Attack(Rivals()[1]);
  EndBattle(true);

  Restart();
  DateTime::ShiftVirtualClock(23h);
  WaitForRivals();
  EXPECT_EQ(RivalIds(), today);
  EXPECT_EQ(PVPDataDefenders::Instance->ResultAgainst(today[1]), false);

  DateTime::ShiftVirtualClock(2h);
  Menu().OpenPanel();
  WaitForRivals();
  EXPECT_NE(RivalIds(), today);
  EXPECT_EQ(PVPDataDefenders::Instance->ResultAgainst(today[1]), std::nullopt);
}

TEST_F(VisitTest, AtHomeEverythingStandsAsBefore) {
  LoadVeteran();
  Wallet().AddCoin(1234, true);
  WaitForRivals();
  const auto progress = [] {
    SaveDataManager::Instance->SaveOnLocalStorage();
    Wallet().SaveAllCurrency();
    Json fields = EncodeSave(Document());
    for (const char* time : {"Timestamp", "userPlayTime"}) fields.erase(time);
    return fields;
  };
  const Json before = progress();
  const PVPRival rival = Rivals()[0];
  // As a building would, which gives it again when it is rebuilt.
  Wallet().goldBoost += 25;

  Attack(rival);
  EndBattle(false);
  GoHome();
  EXPECT_TRUE(Game::IsReady());
  EXPECT_TRUE(Extension::IsCurrentBattleMode(BattleMode::Wave));
  EXPECT_EQ(Json::diff(before, progress()), Json::array());
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
  EXPECT_EQ(Wallet().goldBoost, 0);
  EXPECT_EQ(Records().myPvPData()->MMR, 2510);
  EXPECT_EQ(Stored(RecordOf(rival.id))["CountDefend"], 1);
}

TEST_F(VisitTest, NothingIsLostWhenTheGameIsKilledInTheArena) {
  LoadVeteran();
  WaitForRivals();
  for (const int lateFrames : {0, 32}) {
    const int64_t coins = Wallet().Coin() + 500;
    Wallet().AddCoin(500, true);
    Menu().OpenPanel();
    RunSeconds(2);
    // The second time, the save comes up just between the two scenes.
    Faults().delayNext = lateFrames;
    Menu().OnClickBattlePvP(Rivals()[0]);
    WaitBehindTheCurtain();
    if (lateFrames > 0) WaitForTheFight();
    Restart();
    EXPECT_EQ(Wallet().Coin(), coins) << lateFrames;
    WaitForRivals();
  }
}

TEST_F(VisitTest, ALostConnectionCostsTheReportButNotTheWayHome) {
  LoadVeteran();
  Wallet().AddCoin(500, true);
  const int64_t coins = Wallet().Coin();
  WaitForRivals();
  const PVPRival rival = Rivals()[0];
  Attack(rival);
  Faults().offline = true;
  EndBattle(false);
  GoHome();
  EXPECT_TRUE(Game::IsReady());

  Faults().offline = false;
  RunSeconds(8);
  EXPECT_EQ(Wallet().Coin(), coins);
  EXPECT_EQ(Stored()["MMR"], 2500);
  EXPECT_EQ(PVPDataDefenders::Instance->ResultAgainst(rival.id), true);
}

TEST_F(VisitTest, AHundredVisitsLeaveNothingBehind) {
  LoadVeteran();
  WaitForRivals();
  const auto visit = [](int times) {
    for (int i = 0; i < times; ++i) {
      Attack(Rivals()[i % 3]);
      WaitForTheFight();
      RunSeconds(2);
      EndBattle(i % 2 == 0);
      GoHome();
    }
    RunSeconds(10);
    return Footprint::Take();
  };
  const Footprint before = visit(6);
  EXPECT_EQ(visit(100).GrowthSince(before, 2 << 20), "");
}

}  // namespace
