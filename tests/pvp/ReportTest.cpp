/*
 * Checks the cloud function that receives battle reports, seen from the devices of the players.
 * Contender gives a device an arena record, Report builds the text, Send returns the status of the
 * answer, and Standing reads back what became of the record. Battles that are meant to count are
 * spaced by moving the virtual clock 20 seconds, because a sooner report is not taken.
 */
#include "cloud/CloudTest.h"
#include "pvp/records/PVPUtility.h"

namespace {

using namespace std::chrono_literals;

class ReportTest : public CloudTest {
 protected:
  // Names the place of the records and is also the first field of a report.
  static constexpr char kArena[] = "PvP_Internal";

  // A guest with a newcomer's record. A plain Guest has none, which the refusal test makes use of.
  Device Contender(const std::string& name) {
    Device device = Guest(name);
    EXPECT_EQ(Commit(device, {cloud::Write::Set(Own(device, kArena), ToJson(FB_PVPData::OfNewcomer(name, DateTime::UtcNow())))}),
              cloud::Status::Done);
    return device;
  }
  // Without a status, the game would try again.
  static int Send(const Device& device, const std::string& text) {
    using Reply = cloud::Result<cloud::WebReply>;
    // Await turns the callback into a plain return value. A report sent too soon shows up as 0.
    return Await<Reply>(device, [&](auto answer) { device->services.functions.Get(PVPUtility::kReportFunction, text, answer); })
        .value.httpStatus;
  }
  static std::string Report(const std::string& attacker, const std::string& defender, std::string_view isWin = "true") {
    return fmt::format("{}|{}|{}|{}", kArena, attacker, defender, isWin);
  }
  static std::string Standing(const Device& device) {
    FB_PVPData record;
    // An empty text from FromJson means that the record was read without error.
    EXPECT_TRUE(FromJson(Read(device, Own(device, kArena)).Data(), record).empty());
    return fmt::format("{}, {}:{} ({:.2}), {} out, {} at home", record.MMR, record.Win, record.Lose, record.WinRate, record.CountOffend,
                       record.CountDefend);
  }
};

// The rating starts at 2500 and goes to 2510, 2515, 2500 and 2490: a win among equals brings 10
// and one from above only 5, while a loss from above costs 15 and one among equals 10. The rival's
// rating and wins stay as they were, and only his count of defences grows.
TEST_F(ReportTest, ABattleMovesTheAttackersRatingOnly) {
  const Device me = Contender("me"), rival = Contender("rival");
  // Won among equals, won and lost from above, lost among equals.
  for (const char* isWin : {"true", "true", "false", "false"}) {
    EXPECT_EQ(Send(me, Report(IdOf(me), IdOf(rival), isWin)), 200);
    DateTime::ShiftVirtualClock(20s);
  }
  EXPECT_EQ(Standing(me), "2490, 2:2 (0.5), 4 out, 0 at home");
  EXPECT_EQ(Standing(rival), "2500, 0:0 (0), 0 out, 4 at home");
}

TEST_F(ReportTest, BothRecordsKeepTheLastBattlesAndStayWritable) {
  const Device me = Contender("me"), rival = Contender("rival");
  // Merging touches the named fields only, so the rest of the record survives.
  const auto write = [](const Device& device, Json fields) { return Commit(device, {cloud::Write::Merge(Own(device, kArena), fields)}); };
  const auto history = [](const Device& device) { return Read(device, Own(device, kArena)).Data().at("Histories"); };
  const auto fight = [&](const char* isWin) {
    EXPECT_EQ(Send(me, Report(IdOf(me), IdOf(rival), isWin)), 200);
    DateTime::ShiftVirtualClock(20s);
  };
  // Twelve heroes on both sides make each kept battle long, which puts the size of the record to
  // the test.
  PVPDataTeamComp full{PVPDataTeamComp::Ids()};
  for (int place = 0; place < 12; ++place) full.heroesId->emplace(place, "h001t3c1");
  for (const Device* player : {&me, &rival}) write(*player, {{"OffendComp", full.ToText()}, {"DefendComp", full.ToText()}});
  for (const char* isWin : {"true", "true", "true", "false"}) fight(isWin);

  const Json mine = history(me);
  EXPECT_EQ(std::ranges::count(mine, Json()), 97);
  // The latest battle stands first. It was lost, and 2520 is the rating before it, after wins
  // worth 10, 5 and 5.
  EXPECT_THAT(mine[0].get<std::string>(),
              testing::StartsWith(R"({"pvpStats":0,"pvpResult":0,"currentMMR":2520,"idVersus":")" + IdOf(rival)));
  EXPECT_THAT(history(rival)[1].get<std::string>(), testing::StartsWith(R"({"pvpStats":1,"pvpResult":0,"currentMMR":2500,)"));
  EXPECT_EQ(Json::parse(mine[2].get<std::string>())["defendTeam"], full.ToText());
  // Players may write their teams but not their own history.
  EXPECT_EQ(write(me, {{"Histories", Json::array()}}), cloud::Status::Denied);

  // Even with an oversized team in the record, further reports must be accepted, and the rival
  // must still be able to change his defence afterwards.
  ASSERT_EQ(write(me, {{"OffendComp", std::string(3000, 'x')}}), cloud::Status::Done);
  for (int battle = 0; battle < 3; ++battle) fight("true");
  EXPECT_EQ(write(rival, {{"DefendComp", ""}}), cloud::Status::Done);
}

TEST_F(ReportTest, ABattleCountsOnceAndNoSoonerThanItCanHaveBeenFought) {
  const Device me = Contender("me"), rival = Contender("rival");
  // The time at the end tells battles apart: the two texts differ in nothing else.
  const std::string won = Report(IdOf(me), IdOf(rival)), first = won + "|2026-06-01T12:00:00.000Z",
                    second = won + "|2026-06-01T12:00:30.000Z";
  EXPECT_EQ(Send(me, first), 200);
  // A repeat is answered with 200 although no time has passed, so the sender can stop trying, but
  // it is not counted again.
  EXPECT_EQ(Send(me, first), 200);
  DateTime::ShiftVirtualClock(19s);
  // One second short of the 20, a new battle is turned down, with or without a time of its own.
  // The same text is accepted a second later.
  EXPECT_EQ(Send(me, second), 0);
  EXPECT_EQ(Send(me, won), 0);
  DateTime::ShiftVirtualClock(1s);
  EXPECT_EQ(Standing(me), "2510, 1:0 (1), 1 out, 0 at home");
  EXPECT_EQ(Send(me, second), 200);
  DateTime::ShiftVirtualClock(20s);
  // Enough time has passed for a new battle, so only the memory of earlier reports keeps these two
  // from counting. The older one must be remembered as well as the latest.
  for (const std::string& text : {second, first}) EXPECT_EQ(Send(me, text), 200);
  EXPECT_EQ(Standing(me), "2515, 2:0 (1), 2 out, 0 at home");
}

TEST_F(ReportTest, WhatIsNotTheCallersOwnBattleIsRefused) {
  const Device me = Contender("me"), rival = Contender("rival"), stranger = Guest("stranger"), nobody = Open("nobody");
  const std::string won = Report(IdOf(me), IdOf(rival));
  // The report names "me" as the attacker, so nobody else may send it, not even the defender.
  for (const Device* other : {&rival, &nobody}) EXPECT_EQ(Send(*other, won), 403);
  EXPECT_EQ(Send(stranger, Report(IdOf(stranger), IdOf(rival))), 403);
  // In turn: a battle against oneself, a rival without a record, a result other than true or
  // false, an empty time, another collection in the first field, and no text at all.
  for (const std::string& text : {Report(IdOf(me), IdOf(me)), Report(IdOf(me), IdOf(stranger)), Report(IdOf(me), IdOf(rival), "yes"),
                                  won + "|", "users" + won.substr(won.find('|')), std::string()})
    EXPECT_EQ(Send(me, text), 403) << text;

  EXPECT_EQ(Commit(me, {cloud::Write::Merge(Own(me, kArena), {{"PlayerName", 5}})}), cloud::Status::Denied)
      << "others must be able to read it";
}

}  // namespace
