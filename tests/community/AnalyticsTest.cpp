// What the developers get to see of a player's evening, and what they must not.

#include "app/helpers/JDebug.h"
#include "cloud/device/DeviceCloud.h"
#include "cloud/host/Sqlite.h"
#include "engine/data/Preferences.h"
#include "engine/play/Play.h"
#include "game/Game.h"
#include "game/GamePlayCommands.h"
#include "player/saving/SaveManager.h"
#include "support/GameTest.h"

namespace {

struct AnalyticsTest : GameTest {
  static void Do(const std::string& script) {
    Play play;
    AddGamePlayCommands(play);
    ASSERT_EQ(play.Run(script), std::nullopt);
  }

  static std::vector<std::string> StoredEvents() {
    cloud::Sqlite file(Engine::Options().dataFolder / "cloud.sqlite");
    std::vector<std::string> texts;
    for (cloud::Rows rows = file.Select("SELECT name || ' ' || parameters FROM events"); rows.Next();) texts.push_back(rows.Text(0));
    return texts;
  }
};

TEST_F(AnalyticsTest, EveryEventArrivesFromPlayAndNoLogHoldsTheToken) {
  std::string logged;
  const Tracked listener;
  Log::Written().Add(&listener, [&logged](LogLevel, std::string_view line) { logged += line; });
  RestartGame();
  JDebug::isDebugMessage = true;
  std::string comment;
  for (int letter = 0; letter < 200; ++letter) comment += "𠮷";

  Do(fmt::format(R"(wave 10
        quiet
        tap Battle
        castle-falls
        wait for Battle within 20
        castle 100
        place h001t3c1 0
        archers 200
        quiet
        tap Battle
        wait for "Double coins" within 200
        tap "Double coin/Watch"
        wait for no "Double coins"
        quiet
        rate-us
        tap "Star 3"
        tap Comment
        type "{}"
        tap Submit
        tap Miner
        wait 1
        key back
        wait 1
        tap "Building power/Global Power"
        wait 1
        key back)",
                 comment));
  Engine::SetFocus(false);
  Engine::SetFocus(true);
  DateTime::ShiftVirtualClock(std::chrono::minutes(6));
  Do(R"(tap Castle
        wait 2
        tap Mail
        wait 1
        key back
        wait 1
        tap PVP
        tap "Rival 1/Attack"
        wait 8)");
  // A duel has a scene of its own, and the evening goes on in it.
  Engine::SetFocus(false);
  RunSeconds(1);

  // The game's own advert earns nothing, so no "Reward_Paid" is among them.
  const std::vector<std::string> events = StoredEvents();
  for (const char* event :
       {R"(Player_Loase_Wave {"Play_Less_30_Wave":"Lose_Wave_10"})", R"(WavePlayTime {"Wave_10":")",
        R"(Reward_Open {"Play_Less_30_Wave":"Count_0"})", R"(BuildingOpenPanel {"BuildingOpenPanel":"Miner"})",
        R"(BuildingOpenPanel {"BuildingOpenPanel":"Global Power"})", R"(session_play_timeless_5 {"session_play_timeless_5":"less_5"})",
        R"(session_play_timeless_10 {"session_play_timeless_10":"less_10"})", "PVP_Battle {}"})
    EXPECT_THAT(events, testing::Contains(testing::StartsWith(event)));
  EXPECT_THAT(events, testing::Contains(fmt::format(R"(Review {{"Stars":"3","Words":"{}"}})", comment)));
  EXPECT_EQ(std::ranges::count(events, "Mailbox_Open {}"), 1);
  ASSERT_THAT(logged, testing::HasSubstr("SentLogPVPBattle"));
  EXPECT_EQ(logged.find(cloud::Device().client.token), std::string::npos);
}

TEST_F(AnalyticsTest, TheMinutesOfADeletedPlayerAreForgotten) {
  DateTime::ShiftVirtualClock(std::chrono::minutes(20));
  Scenes::Find<SaveManager>()->DeleteSave();
  RunSeconds(1);
  ASSERT_TRUE(RunUntil(Game::IsReady));
  EXPECT_LT(Preferences::GetFloat("WavePlayTime"), 1);
}

}  // namespace
