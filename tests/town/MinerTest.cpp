#include "cloud/device/DeviceCloud.h"
#include "definitions/buildings/DataMinerUnit.h"
#include "definitions/stores/ReadItemData.h"
#include "town/TownTest.h"
#include "town/miner/MinerControl.h"

namespace {

using namespace std::chrono_literals;

class MinerTest : public TownTest {
 protected:
  static MinerControl& Mine() { return *MinerControl::Instance; }
  static int CoinsOfARound() { return Mine().Yield().CoinPerRound(Mine().TypeOf(0)); }

  static FB_SaveData WithMine(int level, TimeSpan savedAgo = {}) {
    FB_SaveData document = Document();
    document.Wave = 20;
    document.MinerLevel = level;
    document.MinerResourceContainers.clear();
    document.Timestamp = DateTime::UtcNow() - savedAgo;
    document.MinerClockSetBackSec = 0;
    return document;
  }
};

TEST_F(MinerTest, ALevelTakesCoinsAndATicketOrNothing) {
  Wallet().AddCoin(3500, Gain::Gift);
  EXPECT_FALSE(Mine().Buy());
  Wallet().AddMinerTicket(3);
  EXPECT_TRUE(Mine().Buy() && Mine().Buy());
  EXPECT_FALSE(Mine().Buy());
  Mine().WorkerTypeSet(1, *MinerControl::WorkerTypes()[1]);
  RunSeconds(1.2f);

  RestartGame();
  EXPECT_EQ(Wallet().Coin(), 500);
  EXPECT_EQ(Wallet().MinerTicket(), 1);
  EXPECT_EQ(Mine().minerUnitList.size(), 2u);
  EXPECT_EQ(Mine().TypeOf(0).unitID, "miner_gold");
  EXPECT_EQ(Mine().TypeOf(1).unitID, "miner_crystal");
}

TEST_F(MinerTest, EveryLoadBringsOneWorkerForEachLevelUpToTen) {
  LoadVeteran();
  for (const auto& [level, workers] : {std::pair{12, 10u}, {3, 3u}, {-1, 0u}, {30, 10u}}) {
    FB_SaveData document = WithMine(level);
    document.MinerContainers = {{"miner_of_nothing", 0}};
    LoadDocument(document);
    EXPECT_EQ(Mine().minerUnitCollector->Children().size(), workers);
    EXPECT_EQ(Mine().TypeOf(0).unitID, "miner_gold");
  }
  EXPECT_FALSE(Mine().Buy());
}

TEST_F(MinerTest, AWorkerPaysWhenHeComesHomeAndStartsOverAfterABattle) {
  LoadDocument(WithMine(1));
  RunSeconds(50);
  ShortBattle();
  RunSeconds(55);
  EXPECT_TRUE(Mine().Store().IsEmpty());
  RunSeconds(10);
  ASSERT_GT(CoinsOfARound(), 0);
  EXPECT_EQ(Mine().Store().coins, CoinsOfARound());

  // What a full purse cannot hold arrives all the same.
  Wallet().AddCrystal(Wallet().maxCrystal, Gain::Gift);
  Document().MinerResourceContainers.push_back({std::string(ReadItemData::ID_CRYSTAL), "", 3});
  const int64_t before = Wallet().Coin();
  const int crystals = Wallet().Crystal();
  Wallet().goldBoost = 100;
  Mine().ClaimResource();
  Mine().ClaimResource();
  RunSeconds(1.2f);
  RestartGame();
  EXPECT_EQ(Wallet().Coin(), before + CoinsOfARound());
  EXPECT_EQ(Wallet().Crystal(), crystals + 3);
  EXPECT_TRUE(Mine().Store().IsEmpty());
}

TEST_F(MinerTest, AnAbsenceOfMoreThanTenMinutesIsPaidOnce) {
  LoadDocument(WithMine(1));
  RunSeconds(11 * 60);
  EXPECT_LE(Mine().Store().coins, 11 * CoinsOfARound()) << "who plays is not away";

  const std::pair<TimeSpan, int> cases[] = {{9min + 50s, 0}, {-5h, 0}, {30min, 30}};
  for (const auto& [away, rounds] : cases) {
    LoadDocument(WithMine(1, away));
    RunSeconds(1);
    EXPECT_NEAR(Mine().Store().coins, rounds * CoinsOfARound(), 1);
  }
  // A computer that slept, and then a clock that was behind for a while.
  for (const TimeSpan jump : {TimeSpan(30min), TimeSpan(-72h), TimeSpan(72h)}) {
    DateTime::ShiftVirtualClock(jump);
    RunSeconds(2);
  }
  EXPECT_NEAR(Mine().Store().coins, 60 * CoinsOfARound(), 1);
  const MineStore paid = Mine().Store();
  RestartGame();
  RunSeconds(1);
  EXPECT_EQ(Mine().Store(), paid);
}

TEST_F(MinerTest, WithoutTheServersClockTheMineKeepsItsLevelAndPaysNoAbsence) {
  cloud::Device().client.faults.offline = true;
  LoadDocument(WithMine(4, 5h));
  RunSeconds(1);
  EXPECT_EQ(Mine().minerUnitList.size(), 4u);
  EXPECT_TRUE(Mine().Store().IsEmpty());
}

TEST_F(MinerTest, YieldsGrowWithTheLevelAndStopAtTheLimits) {
  DataMinerUnit type;
  type.minPercentCoinPerRound = 1;
  type.maxPercentCoinPerRound = 5;
  type.additionalCurrency = AdditionalCurrency::Crystal;
  type.minPercentage = type.maxPercentage = 101;
  type.amountPerRound = 1;
  const MineYield halfWay{.level = MineYield::maxMinerLevel / 2, .pool = 1000};

  MineStore store;
  store.AddRounds(halfWay, type, 10.5);
  EXPECT_EQ(store, (MineStore{315, 11}));
  store.AddRounds(halfWay, type, 1e12);
  EXPECT_EQ(store, (MineStore{4000, MineYield::crystalLimit}));
}

}  // namespace
