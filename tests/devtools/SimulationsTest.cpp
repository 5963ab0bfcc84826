#include <set>
#include <sstream>

#include "battle/field/CollectDataAllUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "community/boards/WinRateCount.h"
#include "community/guild/GuildChampion.h"
#include "community/logs/HistoryPlayer.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/UnitId.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "devtools/plots/CompareFormula.h"
#include "devtools/plots/PlotFormula.h"
#include "devtools/simulate/DevBuildingCustomSave.h"
#include "devtools/simulate/J_ExportCSVTeamFormat.h"
#include "devtools/simulate/MSimBase.h"
#include "devtools/simulate/SimulateCurrencyWavePass.h"
#include "devtools/simulate/SimulateHeroes.h"
#include "devtools/simulate/SimulateHeroesGroup.h"
#include "devtools/simulate/SimulateUnitCombo.h"
#include "devtools/simulate/Spending.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/saving/SimulateCustomSave.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "support/LateGame.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/gems/SumonningGemStorePanelControl.h"

namespace {

using testing::_;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;
using testing::StartsWith;

const DataPlayerHero* Hero(std::string_view id) { return ReadDataAllHeroStore::Instance().Find(id); }

std::vector<std::string> Pieces(const std::string& text, char separator) {
  std::istringstream stream(text);
  std::vector<std::string> pieces;
  for (std::string piece; std::getline(stream, piece, separator);) pieces.push_back(piece);
  return pieces;
}

// Of the one file in that folder.
std::vector<std::string> LinesIn(std::string_view folder) {
  return Pieces(ReadFile(*std::filesystem::directory_iterator(Engine::Options().dataFolder / folder)).value(), '\n');
}

double CellOf(const std::string& line, size_t column) { return std::stod(Pieces(line, ',').at(column)); }

class SimulationsTest : public GameTest {
 protected:
  SimulationsTest() { HeadlessPlayer::WaitUntilReady(); }

  static void RunSeries(SimulateHeroesBase& series) {
    const RoutineHandle running = series.StartRoutine(series.StartSimulate());
    ASSERT_TRUE(RunUntil([&] { return !running; }, 900));
  }
  static Spending::Ids LineUp() { return Spending::UnitsOnCastle(*HeroCollectorControl::Instance); }

  CurrencyStorages& wallet = *CurrencyStorages::Instance;
};

TEST_F(SimulationsTest, EachHeroIsMeasuredAloneAndTheGameIsLeftAsItWas) {
  constexpr size_t kDamage = 7, kTime = 9;
  const Spending::Ids lineUp = LineUp();
  auto& series = Root().Add<SimulateHeroes>();
  series.heroesSetting.isRunAllHeroes = false;
  series.heroesSetting.customHeroes = {Hero("h002t2c1"), Hero("h001t1c1")};
  series.systemSetting.maxTime = 10;
  series.enemySetting.amount = 12;
  const RoutineHandle running = series.StartRoutine(series.StartSimulate());
  RunSeconds(8);
  EXPECT_THAT(LineUp(), ElementsAre("h002t2c1"));
  EXPECT_EQ(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).size(), 9u);
  ASSERT_TRUE(RunUntil([&] { return !running; }, 30));

  const std::vector<std::string> lines = LinesIn("SimulateResult");
  ASSERT_THAT(lines, ElementsAre(StartsWith("ID,Name,"), StartsWith("h002t2c1,"), StartsWith("h001t1c1,Hazel,")));
  EXPECT_NEAR(CellOf(lines[2], kTime), 10, 0.05);
  EXPECT_EQ(LineUp(), lineUp);
  EXPECT_EQ(T_WaveControl::CurrentWave(), 1);

  // The level holds for a hero whom the player owns, too. A repeat gives its own line and the average of the fights before it.
  series.heroesSetting.customHeroes = {Hero("h001t1c1")};
  series.heroesSetting.heroLevel = 50;
  series.repeatCount = 1;
  RunSeries(series);
  const std::vector<std::string> stronger = LinesIn("SimulateResult");
  ASSERT_EQ(stronger.size(), 3u);
  EXPECT_GT(CellOf(lines[2], kDamage), 0);
  EXPECT_GT(CellOf(stronger[2], kDamage), 2 * CellOf(lines[2], kDamage));

  PlayOrThrow("castle 110\nplace w001t1c1 0\nplace l001t1c1 0\nplace f001 0");
  series.heroesSetting.heroLevel = 1;
  series.repeatCount = 0;
  RunSeries(series);
  EXPECT_EQ(CellOf(LinesIn("SimulateResult")[1], kDamage), CellOf(lines[2], kDamage));
}

TEST_F(SimulationsTest, APlayerIsTheSameAfterASeriesEvenIfTheGameIsClosedInTheMiddle) {
  HistoryPlayer::Instance->SwitchOn();
  PlayOrThrow("castle 110\nplace h011t2c2 3\nplace w001t1c1 4");
  JoinMossyCrown();
  ASSERT_TRUE(HeroCollectorControl::Instance->EquipChampion(GuildChampion::Champions().front(), 0));
  const auto player = [] {
    // As after the next battle.
    WinRateCount::Instance->SaveData();
    return SaveAndReadBack();
  };
  const Json before = player();
  const auto areAllThere = [] {
    return HeroCollectorControl::Instance->slots[0]->isChampion && TowerCollectorControl::Instance->slots[4]->IsUse();
  };

  for (const bool isClosed : {false, true}) {
    auto& series = Root().Add<SimulateHeroes>();
    series.heroesSetting.isRunAllHeroes = false;
    series.heroesSetting.customHeroes = {Hero("h001t1c1"), Hero("h002t2c1")};
    series.enemySetting.isGenerateWave = true;
    series.enemySetting.isUnlimitHP = false;
    if (isClosed) {
      series.StartRoutine(series.StartSimulate());
      ASSERT_TRUE(RunUntil([] { return LineUp() == Spending::Ids{"h002t2c1"}; }, 180));
      RunSeconds(2);
      RestartGame();
    } else {
      RunSeries(series);
    }
    EXPECT_TRUE(RunUntil(areAllThere));
    EXPECT_EQ(Json::diff(before, player()), Json::array()) << isClosed;
  }
}

TEST_F(SimulationsTest, LeavingTheBattleEndsTheSeries) {
  auto& series = Root().Add<SimulateHeroes>();
  const RoutineHandle running = series.StartRoutine(series.StartSimulate());
  PlayOrThrow("wait 2\ntap Exit\nwait 0.5\ntap Yes");
  ASSERT_TRUE(RunUntil([&] { return !running; }));
  EXPECT_THAT(LinesIn("SimulateResult"), SizeIs(1));
  EXPECT_TRUE(HeadlessPlayer().PlayBattle().won);
}

TEST_F(SimulationsTest, AGroupGoesOnUntilItLosesAndTheNextBeginsAnew) {
  ReplaceFile(Engine::Options().dataFolder / "SimulateGroup.csv", "name\r\nTrio,,h001t1c1,nobody,h002t1c1,h003t1c1,h004t1c1\r\n,,\r\n");
  auto& series = Root().Add<SimulateHeroesGroup>();
  series.CreateGroupCSV();
  ASSERT_EQ(series.currentGroupData.Groups.size(), 2u);
  EXPECT_EQ(series.currentGroupData.Groups[0].heroes.size(), 4u);
  series.currentGroupData.Groups[0].groupName = "Tr,io";
  series.enemySetting.isContinueWave = true;
  series.heroesSetting.heroLevel = 3;
  RunSeries(series);

  const std::vector<std::string> lines = LinesIn("SimulateHeroGroup");
  ASSERT_GT(lines.size(), 15u);
  EXPECT_THAT(std::vector(lines.begin() + 1, lines.begin() + 9),
              ElementsAre(StartsWith("Trio : 1,h001t1c1,"), _, StartsWith("Trio : 1,h003t1c1,"), StartsWith(",Sum Results,,"),
                          StartsWith(",AVG Results,,"), "Win wave ?True", "", StartsWith("Trio : 2,")));
  constexpr size_t kDamage = 8;
  const double sum = CellOf(lines[1], kDamage) + CellOf(lines[2], kDamage) + CellOf(lines[3], kDamage);
  EXPECT_GT(sum, 0);
  // Each cell is rounded to a hundredth.
  EXPECT_NEAR(CellOf(lines[4], kDamage), sum, 0.021);
  EXPECT_NEAR(CellOf(lines[5], kDamage), sum / 3, 0.01);
  EXPECT_EQ(std::ranges::count(lines, "Win wave ?False"), 2);
  EXPECT_EQ(series.enemySetting.currentWave, 1);
}

TEST_F(SimulationsTest, RandomGroupsAreOfTheChosenTiersAndDifferentFamilies) {
  auto& series = Root().Add<SimulateHeroesGroup>();
  series.heroesSetting = {.isRunHeroTierI = false, .isRunHeroTierII = true};
  series.maxGroup = 2;
  series.RandomHero();
  std::set<std::string_view> families;
  for (const SimulateGroupData::Group& group : series.currentGroupData.Groups) {
    for (const DataPlayerHero* hero : group.heroes) {
      EXPECT_EQ(hero->unitTier, UnitTier::II);
      families.insert(MainIDUnit(hero->unitID));
    }
  }
  EXPECT_EQ(families.size(), 6u);
}

TEST_F(SimulationsTest, APlanThatSpendsNothingLeavesTheWholeIncome) {
  auto& pass = Root().Add<SimulateCurrencyWavePass>();
  pass.upgradePercent = {0, 0, 0, 0, 0, false, false, false, 0, 0, 0, 0};
  pass.min = 9;
  pass.max = pass.replayEveryNWave = 10;
  pass.buffCoinPercent = 50;
  pass.StartSimulate();
  EXPECT_EQ(wallet.Coin(), (FormulaCurrency::GetPoolCoinInWave(9) + 2 * FormulaCurrency::GetPoolCoinInWave(10)) * 3 / 2);
  EXPECT_EQ(wallet.Crystal(), 2);
  EXPECT_EQ(T_WaveControl::CurrentWave(), 11);

  pass.upgradePercent = {.castleUpgradePercent = 20, .isPurchaseBanner = true};
  std::tie(pass.sumCoin, pass.castleCoin, pass.bannerCoin) = std::tuple(11000, 2200, 1000);
  EXPECT_EQ(pass.GetCoinFromPercent(40), 3900);
}

TEST_F(SimulationsTest, ALongCareerBuysThePresetAndPromotesTheRest) {
  auto& combos = Root().Add<SimulateUnitCombo>();
  auto& pass = Root().Add<SimulateCurrencyWavePass>();
  combos.isActivate = pass.upgradePercent.isPurchaseBanner = pass.upgradePercent.isPurchaseFlag = pass.isReplaceUnitWithSameLevel = true;
  combos.unitCombos = {{.heroList = {"h003t1c1", "h999t1c1"}}};
  pass.max = 1000;
  RunFrames();
  pass.StartSimulate();
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("h999t1c1")));
  EXPECT_EQ(T_WaveControl::CurrentWave(), 1);

  combos.unitCombos[0].heroList.pop_back();
  pass.StartSimulate();
  HeroCollectorControl& heroes = *HeroCollectorControl::Instance;
  ASSERT_THAT(LineUp(), SizeIs(heroes.SlotCount()));
  EXPECT_EQ(LineUp()[0], "h003t1c1");
  EXPECT_GT(heroes.slots[1]->data->unitTier, UnitTier::I);
  EXPECT_NEAR(static_cast<double>(pass.usedCoin), static_cast<double>(pass.sumCoin), static_cast<double>(pass.sumCoin) * 1e-5);
  EXPECT_GE(wallet.Coin(), 0);
  EXPECT_FALSE(SaveDataManager::Instance->isDisableSaveCloud);

  Root().Add<J_ExportCSVTeamFormat>().GetData();
  const std::vector<std::string> table = LinesIn("TeamFormat");
  EXPECT_EQ(table.at(0), "Hero,Tower,Leader,Banner,Flag,,Replay,GlobalPower,Treasure,Cen,Stony,Rec,SummoningGem,Buff");
  const std::vector<std::string> first = Pieces(table.at(1), ',');
  EXPECT_EQ(first.at(0), fmt::format("{} I C1 [{}]", Hero("h003t1c1")->unitName, heroes.slots[0]->Level()));
  for (const size_t column : {1, 2, 3, 4, 7, 8, 10, 11, 12}) EXPECT_NE(first.at(column), "") << table[0] << '\n' << table[1];
  EXPECT_EQ(first.at(5), "Wave 1001");

  // A hero who is put there by hand takes over the level of the place.
  const float level = heroes.slots[0]->Level();
  const std::vector<const DataUnitTier*> all = heroes.FirstForms();
  const DataUnitTier& recruit = **std::ranges::find(all, 0, &DataUnitTier::CurrentLevel);
  wallet.AddCoin(100'000'000, Gain::Loot);
  heroes.ClearOnSlot(0);
  heroes.selectedSlot = 0;
  heroes.SelectedData(&recruit);
  ASSERT_TRUE(heroes.Purchase(recruit, 0));
  EXPECT_EQ(recruit.CurrentLevel(), heroes.CappedLevel(recruit, static_cast<int>(level)));
}

TEST_F(SimulationsTest, SlotsBringBackTheWholePlayerOrOnlyHisTown) {
  auto& player = Root().Add<SimulateCustomSave>();
  const auto& town = Root().Add<DevBuildingCustomSave>();
  const auto settle = [] {
    ASSERT_TRUE(RunUntil(SaveDataController::IsRebuilt));
    RunSeconds(2);
  };
  const auto gems = [] {
    return SumonningGemStorePanelControl::Instance ? SumonningGemStorePanelControl::Instance->Slots() : Spending::Ids();
  };
  const auto buffs = [] { return PermanentStatsCollect::Instance->GetAllPermanentBuffs().size(); };
  town.LoadBuilding();
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Nothing is saved")));

  PlayerMapProgress& lands = *PlayerMapProgress::Instance;
  const WorldMapLandData& land = *DataWorldMapPoints::Instance().Find("land01");
  lands.MapPassed(land);
  player.saveSlot = SaveSlot::Slot2;
  player.SaveToSlot();
  lands.UpgradeLand(land, 2);
  const auto beginner = std::tuple(LineUp(), wallet.Coin(), 1);
  const auto now = [&] { return std::tuple(LineUp(), wallet.Coin(), T_WaveControl::CurrentWave()); };
  const size_t buffsOfNoTown = buffs();
  auto& pass = Root().Add<SimulateCurrencyWavePass>();
  pass.max = 1000;
  pass.StartSimulate();
  settle();
  const auto veteran = now();
  const Spending::Ids richGems = gems();
  ASSERT_THAT(richGems, Contains(Not(IsEmpty())));
  town.SaveBuilding();

  player.LoadFromSlot();
  settle();
  EXPECT_EQ(now(), beginner);
  EXPECT_EQ(lands.GetLandLevel(land.idPoint), 1);
  EXPECT_THAT(gems(), Each(IsEmpty()));
  EXPECT_EQ(buffs(), buffsOfNoTown);

  // The backup holds whom the last load replaced.
  player.saveSlot = SaveSlot::Backup;
  player.LoadFromSlot();
  settle();
  EXPECT_EQ(now(), veteran);
  EXPECT_EQ(lands.GetLandLevel(land.idPoint), 3);

  player.saveSlot = SaveSlot::Slot2;
  player.LoadFromSlot();
  settle();
  // A castle high enough for the town's places to be open, and nothing else.
  pass.upgradePercent = {100, 0, 0, 0, 0, false, false, false, 0, 0, 0, 0};
  pass.max = 499;
  pass.StartSimulate();
  ASSERT_THAT(gems(), Each(IsEmpty()));
  town.LoadBuilding();
  settle();
  for (const bool isRestarted : {false, true}) {
    if (isRestarted) RestartGame();
    EXPECT_EQ(T_WaveControl::CurrentWave(), 500);
    EXPECT_EQ(gems(), richGems) << isRestarted;
    EXPECT_GT(buffs(), buffsOfNoTown) << isRestarted;
  }
}

using DesignersTest = EngineTest;

TEST_F(DesignersTest, LevelsAreRaisedInTurn) {
  using enum MSimBase::AtCap;
  const struct {
    int balance;
    std::optional<int> capOfFirst;
    MSimBase::AtCap atCap;
    int first, second, paid;
  } kCases[] = {
      {21, {}, PassOver, 7, 6, 16}, {4, {}, PassOver, 5, 5, 0}, {30, 6, PassOver, 6, 8, 23}, {999, 6, EndAfterThisRound, 6, 7, 16}};
  for (const auto& row : kCases) {
    MSimBase::Climber climbers[] = {{5, row.capOfFirst, std::identity()}, {5, {}, std::identity()}};
    EXPECT_EQ(RaiseInTurn(climbers, row.balance, row.atCap), row.paid);
    EXPECT_EQ(std::pair(climbers[0].level, climbers[1].level), std::pair(row.first, row.second));
  }
  const MSimBase::Spread spread = MSimBase::GetAVGLv(std::array{1, 1, 1, 9}, 100, UnitType::Hero);
  EXPECT_THAT(spread.levels, ElementsAre(1, 1, 1));
  EXPECT_EQ(spread.currencyLeft, 99);
}

TEST_F(DesignersTest, FormulasAreSampledAndCompared) {
  Root().Add<PlotFormula>().PlotCoinPool();
  const std::vector<std::string> lines = LinesIn("PlotCSV");
  ASSERT_EQ(lines.size(), 371u);
  EXPECT_EQ(CellOf(lines[101], 0), 110);
  EXPECT_EQ(CellOf(lines[101], 1), FormulaCurrency::GetPoolCoinInWave(110) * 1.5);
  EXPECT_EQ(CompareFormula::PercentCompare(100, 110, 5, 6), " P : 10.00 % , D : 10  100 / 110  [ LV 5 => 6]");
}

}  // namespace
