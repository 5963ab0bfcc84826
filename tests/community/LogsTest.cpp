#include "app/widgets/ExtensionSkeleton.h"
#include "battle/bullets/GuardFlight.h"
#include "battle/castle/CastleUnit.h"
#include "battle/figures/Aim.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "cloud/Cloud.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/lists/Exhibit.h"
#include "community/N_PushTopics.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "community/analytics/DevPass.h"
#include "community/logs/BugHandle.h"
#include "community/logs/HistoryPlayer.h"
#include "community/logs/LocalLogs.h"
#include "community/logs/UILogFile.h"
#include "definitions/remote/DataDevPass.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/figures/SkeletonGraphic.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"
#include "support/GameTest.h"

namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

struct LogsTest : GameTest {
  static Json Stored(const std::string& collection) {
    std::optional<Json> document;
    RunSeconds(0.3f);
    cloud::Get().documents.Read({collection, CloudAuthenticationControl::Instance->userDocumentID},
                                [&](const cloud::Snapshot& snapshot) { document = snapshot.Data(); });
    EXPECT_TRUE(RunUntil([&] { return document.has_value(); }));
    return document.value_or(Json());
  }

  static std::string Export(LogFileBase& log) { return ReadFile(log.ExecuteLog()).value_or("no export"); }
};

TEST_F(LogsTest, PlayersAreGroupedByTheirWave) {
  for (const auto& [wave, group] : {std::pair(-3, "Less_10"), {9, "Less_10"}, {10, "Less_30"}, {999, "Less_1000"}, {1000, "More_1000"}})
    EXPECT_EQ(CloudAnalyticsLogController::GetPlayerGroup(wave), fmt::format("Play_{}_Wave", group));
}

TEST_F(LogsTest, RepeatsAreCountedOnTopOfTheStoredOnesUnlessADeveloperMakesThem) {
  const auto send = [](int times) {
    while (times-- > 0) CloudAnalyticsLogController::Instance->InstantSentLog("event", "value");
  };
  send(3);
  EXPECT_EQ(Stored("user_log_event_repeat")["keys"]["event"], 2);

  // Before the stored counts have been read again.
  CloudAnalyticsLogController::Instance->OnClodDataLoaded();
  send(1);
  RunSeconds(1);
  send(1);
  RunSeconds(60);
  send(1);
  EXPECT_EQ(Stored("user_log_event_repeat")["keys"]["event"], 4);

  Assets::Load<DataDevPass>("_DataScriptable/Other/DevPass")->uid = {SaveDataController::TemporarySave()->User_UID};
  DevPass::ResetInstance();
  send(5);
  EXPECT_EQ(Stored("user_log_event_repeat")["keys"]["event"], 4);
  EXPECT_THAT(ExtensionHash::GetHashString("abc"), testing::StartsWith("BA7816BF8F01CFEA"));
}

TEST_F(LogsTest, ASubscriptionThatFailedIsAskedForAgain) {
  N_PushTopics& topics = *N_PushTopics::instance;
  EXPECT_TRUE(RunUntil([&] { return topics.isSubAll; }));
  for (const bool isOffline : {true, false}) {
    cloud::Device().client.faults.offline = isOffline;
    topics.SubscribeLeaderboard();
    RunSeconds(0.5f);
    EXPECT_EQ(topics.isSubLeaderboard, !isOffline);
  }
}

TEST_F(LogsTest, ErrorsGoUpOnceASecondAndOnceEach) {
  SaveDataController::UpdateData();
  ASSERT_TRUE(RunUntil(SaveDataController::IsRebuilt));
  EXPECT_EQ(Stored("user_logError")["logs"], Json::array());

  Log::Error("first");
  Log::Warning("harmless");
  Log::Error("second");
  EXPECT_EQ(Stored("user_logError")["logs"].size(), 1);
  RunSeconds(1);
  Log::Error("third");
  const Json document = Stored("user_logError");
  EXPECT_EQ(document["logs"].size(), 3);
  EXPECT_THAT(document["logs"][1].get<std::string>(), AllOf(HasSubstr("] -- [System] -- [V"), HasSubstr("[Error] :: second")));
  EXPECT_THAT(document["lastDeviceLog"].get<std::string>(), HasSubstr("\nUID" + SaveDataController::TemporarySave()->User_UID));
  TakeErrors();
}

TEST_F(LogsTest, TheWatchdogLeavesABattleInWhichNobodyIsHitAndItsNoteOutlivesTheRun) {
  HeroCollectorControl::Instance->object().SetActive(false);
  TownArchersCollectorControl::Instance->object().SetActive(false);
  EnemySpawnController::Instance->spawnPosition.x = 1000;
  T_WaveControl::instance->StartBattle();
  RunSeconds(55);
  EXPECT_TRUE(GameState::IsPlaying());
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }, 10));
  EXPECT_EQ(T_WaveControl::CurrentWave(), 1);

  Engine::NotifyQuit();
  RestartGame();
  EXPECT_THAT(Export(*LogBug::Instance), AllOf(HasSubstr("*** Device Info ***"), HasSubstr("] :  Unit in game not activity")));
  UILogFile::Instance->DeleteSaveLog();
  EXPECT_THAT(Export(*LogBug::Instance), Not(HasSubstr("not activity")));
}

TEST_F(LogsTest, TheBugLogCanBeFollowedInTheConsole) {
  std::string console;
  const Tracked listener;
  Log::Written().Add(&listener, [&console](LogLevel, std::string_view line) { console += line; });
  for (const char* bug : {"first", "second"}) {
    LogBug::Instance->WriteLog(bug);
    LogBug::Instance->isConsoleLog = true;
  }
  EXPECT_THAT(console, AllOf(HasSubstr("<color=#FF0000FF>"), HasSubstr("] : second"), Not(HasSubstr("first"))));
}

TEST_F(LogsTest, TheWatchdogLeavesABattleWhoseEnemiesStopComing) {
  BugHandle::Instance->isCheckUnitActive = false;
  EnemySpawnController::Instance->spawnPosition.x = 1000;
  T_WaveControl::instance->StartBattle();
  EnemySpawnController::Instance->amountEnemies = 1000;
  RunSeconds(105);
  EXPECT_TRUE(GameState::IsPlaying());
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }, 60));
  EXPECT_THAT(Export(*LogBug::Instance), HasSubstr("Spawn Enemy Bug"));
}

TEST_F(LogsTest, OnlyAFighterWhoShouldHaveHitAndHasNotIsNoted) {
  BugHandle::CheckUnitTakeDamage({"Hazel"});
  EXPECT_THAT(Export(*LogBug::Instance), Not(HasSubstr("Hazel")));
  BugHandle::CheckUnitTakeDamage({});
  EXPECT_THAT(Export(*LogBug::Instance), HasSubstr("Hazel not take damage"));
}

TEST_F(LogsTest, AUnitWhoseSkinIsMissingIsNoted) {
  DataSkeletonAnimation look;
  look.skeletonAsset = Figure("town-figures/mine");
  look.skin = "velvet";
  auto& figure = Root().AddChild<SkeletonAssetController>("Unit");
  figure.skeletonAnimation = &figure.object().Add<SkeletonAnimation>();
  figure.dataSkeletonAnimation = &look;
  figure.ChangeSkeletonAssetTo();
  EXPECT_THAT(Export(*LogBug::Instance), HasSubstr("[TryCatch] [#S01.3] town-figures/mine skin ? velvet"));
}

TEST_F(LogsTest, IconsAndArchersWithFaultyFiguresAreNoted) {
  DataSummonedUnit unit = *ReadDataAllSummonedStore::Instance().Find("e001");
  unit.dataSkeletonAnimation->skin = "velvet";
  EXPECT_EQ(Exhibit{.id = unit.unitID}.LookLike(unit).skin, FigureData::kDefaultSkin);

  SkeletonGraphic& icon = AddFigure(Root(), Figure("figures/h002"));
  ExtensionSkeleton::SetSkeletonGraphicUI(icon, {.skeletonAsset = Figure("figures/h002"), .skinName = "tweed"}, "juggle");

  auto& bow = Root().AddChild<Aim>("Archer");
  bow.skeletonAnimation = &bow.object().Add<SkeletonAnimation>();
  bow.skeletonAnimation->SetFigure(Figure("town-figures/mine"));
  bow.Init();

  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("juggle")));
  EXPECT_THAT(Export(*LogBug::Instance),
              AllOf(HasSubstr("[#S01.1]  skeleton skin ? e001"), HasSubstr("[#S01.4] figures/h002 skin ? tweed"),
                    HasSubstr("[#An01.3] figures/h002 animation ? juggle"), HasSubstr("[#Null01.3] ResetBone error")));
}

TEST_F(LogsTest, MissingAnimationsAndFailingBulletsAreNotedUnderTheirTags) {
  auto& unit = Root().AddChild<UnitAnimationController>("Unit");
  unit.skeletonAnimation = &unit.object().Add<SkeletonAnimation>();
  unit.skeletonAnimation->SetFigure(Figure("figures/h002"), FigureData::kDefaultSkin);
  unit.idle = "idle";
  unit.attack = unit.casting = unit.die = "juggle";
  unit.Init();
  unit.AnimationAttackWithPriority();
  unit.AnimationCasting();
  unit.AnimationDie();
  EXPECT_FALSE(GuardFlight("[#Bul01.1]", [] { throw std::runtime_error("bent"); }));
  EXPECT_EQ(TakeErrors().size(), 4);
  EXPECT_THAT(Export(*LogBug::Instance),
              AllOf(HasSubstr("[#An01.1] Complete animation Attack"), HasSubstr("[#An01.5] AnimationCasting"),
                    HasSubstr("[#An01.6] AnimationDie"), HasSubstr("[TryCatch] [#Bul01.1] Projectile : ?? bent")));
}

TEST_F(LogsTest, TheLogsThatAreSwitchedOnTellOfEachTryAndAreShared) {
  for (LogFileBase* log : std::initializer_list<LogFileBase*>{LogWavePlayer::Instance, LogCurrencyStack::Instance, HistoryPlayer::Instance})
    log->SwitchOn();
  T_WaveControl::instance->StartBattle();
  T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true);
  RunSeconds(4);
  HeadlessPlayer().PlayUntil(2);

  EXPECT_THAT(Export(*LogWavePlayer::Instance), AllOf(HasSubstr("Wave [1]  Lose !!! "), HasSubstr("Wave [1]  Win HP Castle left : "),
                                                      HasSubstr("--- Wave Repeat Play ---\nPlay Wave 1 => 2 Round\n------")));
  EXPECT_THAT(Export(*LogCurrencyStack::Instance), AllOf(HasSubstr("Coin : 0+(0)"), HasSubstr("--- CurrencyStack ---\nWave 1 => c : ")));
  EXPECT_THAT(Export(*HistoryPlayer::Instance), AllOf(HasSubstr("Start Wave : 1"), HasSubstr(" Passed HP Castle left : ")));

  UILogFile::Instance->ShareDataFile();
  const std::filesystem::path shared = Engine::Options().dataFolder / "Shared";
  EXPECT_TRUE(exists(shared / "LogWavePlayer.txt"));
  EXPECT_FALSE(exists(shared / "LogFilePlayerBehavior.txt"));
}

}  // namespace
