// The server's work for boards and guilds, as several players' games see it.

#include "cloud/CloudTest.h"
#include "community/Bots.h"
#include "community/boards/Boards.h"
#include "community/guild/Guilds.h"
#include "community/profile/PlayerAvatarPic.h"

namespace {

using namespace std::chrono;
using cloud::Status;
using cloud::Write;
using testing::ElementsAre;

class CommunityCloudTest : public CloudTest {
 protected:
  CommunityCloudTest() { side = MakeServerSide({.withBots = false}); }

  static std::string Ask(const Device& device, const std::string& function, const std::string& text) {
    const auto reply = Await<cloud::Result<cloud::WebReply>>(device, [&](auto answer) { device->functions.Get(function, text, answer); });
    return reply.value.httpStatus == 200 ? Json::parse(reply.value.body).value("result", "") : "refused";
  }
  static std::string Join(const Device& device, const cloud::DocumentRef& guild, const std::string& name = "Ann") {
    return Ask(device, "setJoinGuild", fmt::format("{}|{}|http://elsewhere/a.jpg|{}|True", IdOf(device), name, guild.id));
  }
  static std::string Leave(const Device& device, const cloud::DocumentRef& guild) {
    return Ask(device, "setLeaveGuild", fmt::format("{}|{}|True", IdOf(device), guild.id));
  }
  // Without a status, the game would try again.
  static int Tell(const Device& device, const cloud::DocumentRef& guild, const std::string& battles) {
    const std::string text = fmt::format("{}|{}|{}|True", IdOf(device), battles, guild.id);
    using Reply = cloud::Result<cloud::WebReply>;
    return Await<Reply>(device, [&](auto answer) { device->functions.Get(Guilds::kBattleFunction, text, answer); }).value.httpStatus;
  }
  static int Fight(const Device& device, const cloud::DocumentRef& guild, int64_t exp = 0) {
    return Tell(device, guild, fmt::format("1|{}|1", exp));
  }
  static cloud::DocumentRef Found(const Device& device, const std::string& name, Status expected = Status::Done,
                                  DateTime date = DateTime::UtcNow()) {
    const FB_Guild guild = Guilds::Found(name, {}, {.UserId = IdOf(device)}, date);
    const cloud::DocumentRef document{"Guild_Internal", guild.GuildId};
    EXPECT_EQ(Commit(device, {Write::Set(document, ToJson(guild))}), expected) << name;
    return document;
  }
  static FB_Guild Stored(const Device& device, const cloud::DocumentRef& guild) { return Guilds::Read(Read(device, guild)).value(); }
  static Status Change(const Device& device, const cloud::DocumentRef& document, const std::function<void(FB_Guild&)>& change) {
    FB_Guild guild = Stored(device, document);
    change(guild);
    return Commit(device, {Write::Set(document, ToJson(guild))});
  }
  static std::vector<FB_Guild> Find(const Device& device, const cloud::Query& query) {
    using Found = cloud::Result<std::vector<cloud::Snapshot>>;
    std::vector<FB_Guild> guilds;
    for (const cloud::Snapshot& stored : Await<Found>(device, [&](auto answer) { device->documents.Find(query, answer); }).value)
      guilds.push_back(Guilds::Read(stored).value());
    return guilds;
  }
  static std::vector<std::string> Names(const Device& device, const cloud::DocumentRef& board) {
    std::vector<std::string> names;
    for (const LeaderBoardInfo& entry : Boards::RanksIn(Read(device, board))) names.push_back(entry.playerName);
    return names;
  }
};

TEST_F(CommunityCloudTest, BoardsRankThisWeeksWavesAndSkipWhatIsNoNumber) {
  const Device ann = Guest("ann"), bob = Guest("bob"), cat = Guest("cat"), eve = Guest("eve");
  const DateTime monday = cloud::OnMonday(DateTime::UtcNow());
  const auto save = [](const Device& device, Json name, Json wave, int thisWeek, DateTime reset) {
    const Json fields{{"PlayerName", name}, {"Wave", wave}, {"WaveProgression", thisWeek}, {"WP_LastReset", ToJson(reset)}};
    ASSERT_EQ(Commit(device, {Write::Set(Own(device), fields)}), Status::Done);
  };
  save(ann, "Ann", 30, 4, monday);
  save(bob, "Bob", 90, 50, monday - weeks(1));
  save(cat, std::string(5000, 'c'), 20, 9, monday);
  save(eve, 7, "many", 0, monday);
  DateTime::ShiftVirtualClock(minutes(10));

  const std::string clipped(Boards::kLongestName, 'c');
  EXPECT_THAT(Names(ann, Boards::kAllTime), ElementsAre("Bob", "Ann", clipped));
  EXPECT_THAT(Names(ann, Boards::kWeekly), ElementsAre(clipped, "Ann"));
}

TEST_F(CommunityCloudTest, ALonePlayerFindsBoardsAndGuildsThatMoveOn) {
  side = MakeServerSide();
  const Device ann = Guest("ann");
  const auto before = Boards::RanksIn(Read(ann, Boards::kAllTime));
  ASSERT_EQ(before.size(), 100u);
  EXPECT_TRUE(Bots::IsBot(before.front().uidPlayer));
  EXPECT_GT(Names(ann, Boards::kWeekly).size(), 50u);
  EXPECT_GT(Names(ann, Boards::LastWeek(DateTime::UtcNow())).size(), 50u);
  const auto ranking = [&](const cloud::DocumentRef& document) { return Guilds::ReadRanking(Read(ann, document)).GuildRankList; };
  const std::vector<FB_Guild> guilds = ranking(Guilds::DocumentRanking(BuildFlavour::internalTest));
  ASSERT_EQ(guilds.size(), 8u);
  EXPECT_EQ(ranking(Guilds::DocumentRankingWeekly(BuildFlavour::internalTest)).size(), 8u);

  DateTime::ShiftVirtualClock(days(3));
  EXPECT_GT(Boards::RanksIn(Read(ann, Boards::kAllTime)).front().wave, before.front().wave);
  EXPECT_GT(ranking(Guilds::DocumentRanking(BuildFlavour::internalTest)).front().Wave, guilds.front().Wave);
}

TEST_F(CommunityCloudTest, RivalsStayWithinANewcomersReachHoweverOldTheCloudIs) {
  side = MakeServerSide();
  const Device ann = Guest("ann");
  cloud::Store store(File());
  for (int index = 0; index < Bots::kCount; ++index) {
    const cloud::DocumentRef bot{Bots::kCollection, Bots::BotIDDocument(index)};
    Json old = store.Get(bot).Data();
    old["Wave"] = 20'000 + index;
    store.Put(bot, old);
  }
  DateTime::ShiftVirtualClock(days(7 * 52));
  const auto ranks = Boards::RanksIn(Read(ann, Boards::kAllTime));
  EXPECT_LE(ranks.front().wave, 6000);
  EXPECT_LE(ranks.at(50).wave, 1000);
  EXPECT_LE(ranks.at(99).wave, 10);
  EXPECT_GT(Names(ann, Boards::kWeekly).size(), 50u);
}

TEST_F(CommunityCloudTest, ThereIsAlwaysAGuildWithRoomHoweverManyCome) {
  for (const bool withBots : {true, false}) {
    SCOPED_TRACE(withBots);
    const std::string name = withBots ? "bots" : "none";
    side = MakeServerSide({.withBots = withBots});
    address = (TempFolder() / name / "cloud.sqlite").string();
    const cloud::Query list = Guilds::List("Guild_Internal");
    const Device ann = Guest(name);
    // All but one place of each are taken.
    for (FB_Guild guild : Find(ann, list)) {
      while (Guilds::FreePlaces(guild) > 1) guild.MemberList.push_back({.UserId = "somebody"});
      cloud::Store(address).Put({list.collection, guild.GuildId}, ToJson(guild));
    }
    for (int player = 0; player < 10; ++player) {
      const Device guest = Guest(fmt::format("{}{}", name, player));
      EXPECT_EQ(Join(guest, {list.collection, Find(guest, list).front().GuildId}), Guilds::kJoined);
    }

    const std::vector<FB_Guild> guilds = Find(ann, list);
    EXPECT_EQ(guilds.size(), withBots ? 9u : 2u) << "no more open than are needed";
    EXPECT_TRUE(std::ranges::is_sorted(guilds, std::greater(), [](const FB_Guild& guild) { return Guilds::FreePlaces(guild) > 0; }));
    const FB_Guild& later = guilds.front();
    EXPECT_EQ(later.MemberList.front().GuildRole, GuildRole::Master);
    EXPECT_EQ(Bots::IsBot(later.MemberList.front().UserId), withBots);
    EXPECT_EQ(later.Champion.ChampionContainers.size(), withBots ? 1u : 0u);
    DateTime::ShiftVirtualClock(minutes(10));
    const cloud::Snapshot ranking = Read(ann, Guilds::DocumentRanking(BuildFlavour::internalTest));
    EXPECT_EQ(Guilds::ReadRanking(ranking).GuildRankList.size(), withBots ? 8u : 0u) << "nothing has been won in the others";
  }
}

TEST_F(CommunityCloudTest, AGuildIsFoundByItsNameHoweverItIsSpelled) {
  const Device ann = Guest("ann"), bob = Guest("bob"), cat = Guest("cat");
  Found(ann, "São  João");
  Found(bob, "SÃO JOÃO");
  Found(cat, "\"Oak\" | 'สวน' %");
  const auto count = [&](const char* name) { return Find(ann, Guilds::ListNamesakes("Guild_Internal", name)).size(); };
  for (const auto& [name, found] : std::map<const char*, size_t>{{"são joão ", 2}, {"São", 0}, {"\"oak\" | 'สวน' %", 1}, {"", 0}})
    EXPECT_EQ(count(name), found) << name;
}

TEST_F(CommunityCloudTest, PlayersJoinForThemselvesOneGuildWithRoom) {
  const Device ann = Guest("ann"), bob = Guest("bob"), cat = Guest("cat");
  const cloud::DocumentRef oaks = Found(ann, "Oaks"), elms = Found(cat, "Elms");
  EXPECT_EQ(Ask(bob, "setJoinGuild", IdOf(cat) + "|Cat||" + oaks.id + "|True"), "refused");
  EXPECT_EQ(Ask(bob, "setLeaveGuild", IdOf(ann) + "|" + oaks.id + "|True"), "refused");
  EXPECT_EQ(Ask(bob, "setJoinGuild", IdOf(bob) + "|"), "refused");
  EXPECT_EQ(Join(bob, {oaks.collection, "nowhere"}), "Guild not found");

  for (int twice = 0; twice < 2; ++twice) EXPECT_EQ(Join(bob, oaks, "B|o:b"), Guilds::kJoined);
  ASSERT_EQ(Stored(ann, oaks).MemberList.size(), 2u);
  EXPECT_EQ(Stored(ann, oaks).MemberList[1].DisplayName, "B|o:b");
  EXPECT_EQ(Stored(ann, oaks).MemberList[1].ImageUrl, PlayerAvatarPic::AvatarOf(IdOf(bob)));
  EXPECT_EQ(Join(bob, elms), Guilds::kJoined);
  EXPECT_EQ(Stored(ann, oaks).MemberList.size(), 1u);

  for (int member = 1; member < Guilds::MaxGuildMember; ++member) EXPECT_EQ(Join(Guest(fmt::format("p{}", member)), oaks), Guilds::kJoined);
  EXPECT_EQ(Join(bob, oaks), Guilds::kFull);
  EXPECT_EQ(Stored(ann, elms).MemberList.size(), 2u) << "a refused player stays where they were";
  EXPECT_EQ(Leave(bob, elms), Guilds::kLeft);
  EXPECT_EQ(Leave(cat, elms), Guilds::kLeft);
  EXPECT_TRUE(Read(ann, elms).IsMissing());
}

TEST_F(CommunityCloudTest, OnlyAPlayerWithoutAGuildFoundsOne) {
  const Device master = Guest("master"), member = Guest("member");
  const cloud::DocumentRef oaks = Found(master, "Oaks");
  Join(member, oaks);
  Found(master, "Elms", Status::Denied);
  Found(member, "Elms", Status::Denied);
  Leave(member, oaks);
  Found(member, "Elms");
}

TEST_F(CommunityCloudTest, EachMayWriteOnlyTheirShareOfAGuild) {
  StartServer();
  const Device master = Guest("master"), member = Guest("member"), stranger = Guest("stranger");
  const cloud::DocumentRef oaks = Found(master, "Oaks");
  Join(member, oaks);
  FB_Guild rich = Stored(master, oaks);
  rich.SkillPoint = Guilds::kBuffCost;
  cloud::Store(File()).Put(oaks, ToJson(rich));

  const auto raise = [](FB_Guild& guild) { ASSERT_TRUE(Guilds::RaiseBuff(guild, "gb01")); };
  const auto lend = [](FB_Guild& guild) { guild.Champion.ChampionContainers.push_back({.ID = "h001t1c1"}); };
  const std::vector<std::tuple<const char*, const Device*, std::function<void(FB_Guild&)>>> refused = {
      {"a stranger", &stranger, [](FB_Guild& guild) { ++guild.Exp; }},
      {"experience from nowhere", &master, [](FB_Guild& guild) { ++guild.Exp; }},
      {"a level for nothing", &master, [](FB_Guild& guild) { ++guild.Level, ++guild.SkillPoint; }},
      {"ousting the master", &member, [](FB_Guild& guild) { guild.MemberList.erase(guild.MemberList.begin()); }},
      {"promoting oneself", &member, [](FB_Guild& guild) { guild.MemberList[1].GuildRole = GuildRole::Master; }},
      {"waves that nobody has won", &master, [&](FB_Guild& guild) { Guilds::AddGuildWave(guild, IdOf(master), {}); }},
      {"a member's buff", &member, raise},
      {"a member's champion", &member, lend},
      {"a buff for nothing", &master, [](FB_Guild& guild) { guild.levelProgressionBuff["gb01"] = 5; }},
      {"points from nowhere", &master, [](FB_Guild& guild) { guild.SkillPoint += 10; }},
      {"throwing a member out", &master, [](FB_Guild& guild) { guild.MemberList.pop_back(); }},
  };
  for (const auto& [what, who, change] : refused) EXPECT_EQ(Change(*who, oaks, change), Status::Denied) << what;
  EXPECT_EQ(Commit(member, {Write::Merge(oaks, {{"Level", "high"}})}), Status::Denied);
  EXPECT_EQ(Change(master, oaks, raise), Status::Done);
  EXPECT_EQ(Change(master, oaks, lend), Status::Done);

  FB_Guild mighty = Guilds::Found("Giants", {}, {.UserId = IdOf(stranger)}, {});
  mighty.Level = Guilds::MaxGuildLevel;
  EXPECT_EQ(Commit(stranger, {Write::Set({oaks.collection, mighty.GuildId}, ToJson(mighty))}), Status::Denied);
}

TEST_F(CommunityCloudTest, AGuildGrowsByItsMembersBattlesAndNoFasterThanTheyCanFight) {
  const Device ann = Guest("ann"), stranger = Guest("stranger");
  const cloud::DocumentRef oaks = Found(ann, "Oaks");
  // With all that its levels have cost.
  const auto experience = [&] {
    const FB_Guild guild = Stored(ann, oaks);
    int64_t sum = guild.Exp;
    for (int level = 0; level < guild.Level; ++level) sum += FormulaCurrency::GetEXPLevelUpGuild(static_cast<float>(level));
    return sum;
  };
  EXPECT_EQ(Fight(stranger, oaks, 100), 403);
  EXPECT_EQ(Fight(ann, oaks, 100), 200);
  EXPECT_EQ(Fight(ann, oaks, 100), 0) << "too soon";
  EXPECT_EQ(experience(), 5);
  EXPECT_EQ(Stored(ann, oaks).Wave, 1);

  int64_t before = 5;
  for (const int wave : {1, 300, 9000, 2'000'000}) {
    Commit(ann, {Write::Merge(Own(ann), {{"Wave", wave}})});
    const int honest = 3 * FormulaCurrency::GetPoolEXPInWave(std::min(wave, 10'000));
    for (const int64_t exp : {int64_t{honest}, int64_t{1} << 60}) {
      DateTime::ShiftVirtualClock(seconds(20));
      EXPECT_EQ(Fight(ann, oaks, exp), 200);
      const int64_t gain = experience() - std::exchange(before, experience());
      EXPECT_GE(gain, honest / Guilds::kExpShare) << wave;
      EXPECT_LE(gain, honest / Guilds::kExpShare * 2) << wave;
    }
  }
}

TEST_F(CommunityCloudTest, WhatAGapHasHeldBackCountsAtOnceButNoMoreThanThereWasTimeFor) {
  const Device ann = Guest("ann"), bob = Guest("bob");
  const cloud::DocumentRef oaks = Found(ann, "Oaks");
  DateTime::ShiftVirtualClock(seconds(1));
  Join(bob, oaks);
  const struct {
    const char* what;
    TimeSpan later;
    const char* battles;  // With their experience and the wins.
    int status, waves, exp;
  } reports[] = {
      {"a newcomer's gap", hours(1), "181|100|90", 200, 90, 5},
      {"one more", {}, "1|20|1", 0, 0, 0},
      {"more than there was time for", hours(1), "181|0|181", 0, 0, 0},
      {"a part of it", {}, "100|0|100", 200, 100, 0},
      {"the rest", {}, "80|0|80", 200, 80, 0},
      {"more wins than battles", seconds(20), "1|0|50", 200, 1, 0},
      {"less than nothing", seconds(20), "-5|-4000|-5", 200, 0, 0},
      {"numbers that don't fit", seconds(20), "99999999999|99999999999999999999|99999999999", 200, 0, 0},
      {"one of a former game", seconds(20), "40|True", 200, 1, 2},
      {"another, lost", seconds(20), "40|False", 200, 0, 2},
      {"a clock that is ahead", days(400), "1|0|1", 200, 1, 0},
      {"and set right", -days(400), "1|0|1", 200, 1, 0},
  };
  for (const auto& [what, later, battles, status, waves, exp] : reports) {
    DateTime::ShiftVirtualClock(later);
    const FB_Guild before = Stored(ann, oaks);
    EXPECT_EQ(Tell(bob, oaks, battles), status) << what;
    const FB_Guild after = Stored(ann, oaks);
    EXPECT_EQ(after.Wave - before.Wave, waves) << what;
    EXPECT_EQ(after.Exp - before.Exp, exp) << what;
  }

  // Nobody gains time by the date that he founds a guild with.
  for (const auto& [name, date] : {std::pair("Elms", DateTime()), std::pair("Firs", DateTime::UtcNow() + days(1))}) {
    const Device founder = Guest(name);
    const cloud::DocumentRef guild = Found(founder, name, Status::Done, date);
    EXPECT_EQ(Tell(founder, guild, "2|0|2"), 0) << name;
    EXPECT_EQ(Tell(founder, guild, "1|0|1"), 200) << name;
  }
}

TEST_F(CommunityCloudTest, ThreeWeeksOverNewYear) {
  DateTime::ShiftVirtualClock(DateTime::Of({2026, 12, 22, 12}) - DateTime::UtcNow());
  const Device ann = Guest("ann"), bob = Guest("bob"), cat = Guest("cat"), dan = Guest("dan");
  // Dan's clock is far ahead.
  const cloud::DocumentRef oaks = Found(ann, "Oaks"), elms = Found(dan, "Elms", Status::Done, DateTime::Of({9000, 1, 1}));
  Join(bob, oaks);
  Join(cat, oaks);
  Change(ann, oaks, [](FB_Guild& guild) { guild.Champion.ChampionContainers.push_back({.ID = "h001t1c1"}); });

  struct Week {
    std::array<int, 4> wins;
    std::vector<std::string> players;
    std::string bestGuild;
  };
  const std::array<const Device*, 4> devices{&ann, &bob, &cat, &dan};
  const std::array names{"Ann", "Bob", "Cat", "Dan"};
  const Week weeks[] = {{{5, 3, 4, 1}, {"Ann", "Cat", "Bob", "Dan"}, "Oaks"},
                        {{0, 2, 1, 6}, {"Dan", "Bob", "Cat"}, "Elms"},
                        {{0, 1, 3, 2}, {"Cat", "Dan", "Bob"}, "Oaks"}};
  for (const Week& week : weeks) {
    for (size_t player = 0; player < devices.size(); ++player) {
      const Device& device = *devices[player];
      const cloud::DocumentRef guild = &device == &dan ? elms : oaks;
      for (int win = 0; win < week.wins[player]; ++win) {
        EXPECT_EQ(Fight(device, guild), 200);
        DateTime::ShiftVirtualClock(seconds(20));
      }
      const Json save{{"PlayerName", names[player]},
                      {"WaveProgression", week.wins[player]},
                      {"WP_LastReset", ToJson(cloud::OnMonday(DateTime::UtcNow()))}};
      device->documents.Commit({Write::Set(Own(device), save)}, {});
    }
    RunSeconds(10);

    // The next start is by a clock that is a week ahead, and then one that is a week behind.
    for (const int weeksOn : {2, -2, 1}) {
      DateTime::ShiftVirtualClock(days(7 * weeksOn));
      Read(bob, Boards::kWeekly);
    }
    const DateTime monday = cloud::OnMonday(DateTime::UtcNow());
    for (int day = 0; day < 7; ++day) EXPECT_EQ(Names(bob, Boards::LastWeek(monday + days(day))), week.players) << monday.ToText();
    EXPECT_THAT(Names(bob, Boards::kWeekly), testing::IsEmpty());
    const FB_GuildRanking ranking = Guilds::ReadRanking(Read(bob, Guilds::DocumentRankingWeekly(BuildFlavour::internalTest)));
    EXPECT_EQ(ranking.GuildRankList.at(0).GuildName, week.bestGuild);
    EXPECT_EQ(ranking.LastUpdate, monday);
    EXPECT_EQ(Leave(ann, oaks), Guilds::kLeft);
  }

  Leave(dan, elms);
  Found(dan, "Elms");
  EXPECT_EQ(Fight(dan, elms), 200);
  DateTime::ShiftVirtualClock(days(7));
  const FB_GuildRanking ranking = Guilds::ReadRanking(Read(bob, Guilds::DocumentRankingWeekly(BuildFlavour::internalTest)));
  EXPECT_EQ(ranking.GuildRankList.at(0).GuildName, "Elms") << "what it owes to its past has gone with it";

  const FB_Guild guild = Stored(bob, oaks);
  EXPECT_EQ(guild.Wave, 19);
  EXPECT_TRUE(Guilds::IsMaster(guild, IdOf(bob)));
  EXPECT_THAT(guild.Champion.ChampionContainers, testing::IsEmpty());
}

}  // namespace
