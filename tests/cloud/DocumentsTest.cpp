#include "CloudTest.h"

using namespace cloud;
using testing::ElementsAre;

namespace {

class DocumentsTest : public BothWaysTest {};
INSTANTIATE_TEST_SUITE_P(Both, DocumentsTest, testing::Bool(), BothWaysTest::NameOfWay);

TEST_P(DocumentsTest, AReadTellsMissingFromFailed) {
  const Device game = Guest("a");
  EXPECT_TRUE(Read(game, Own(game)).IsMissing());
  game->client.faults.failNext = 1;
  EXPECT_TRUE(Read(game, Own(game)).HasFailed());
  EXPECT_EQ(Commit(game, {Write::Set(Own(game), {{"a", 1}})}), Status::Done);
  game->client.faults.offline = true;
  EXPECT_TRUE(Read(game, Own(game)).HasFailed());
  EXPECT_EQ(Commit(game, {Write::Set(Own(game), {{"a", 2}})}), Status::Failed);
  game->client.faults.offline = false;
  EXPECT_EQ(Read(game, Own(game)).Data(), Json({{"a", 1}}));
}

TEST_P(DocumentsTest, SetReplacesMergeKeepsAndUpdateNeedsADocument) {
  const Device game = Guest("a");
  const DocumentRef own = Own(game);
  EXPECT_NE(Commit(game, {Write::Update(own, {{"a", 1}})}), Status::Done);
  EXPECT_TRUE(Read(game, own).IsMissing());
  Commit(game, {Write::Merge(own, {{"a", 1}, {"b", 1}}), Write::Update(own, {{"b", 2}})});
  EXPECT_EQ(Read(game, own).Data(), Json({{"a", 1}, {"b", 2}}));
  Commit(game, {Write::Set(own, {{"c", 3}})});
  EXPECT_EQ(Read(game, own).Data(), Json({{"c", 3}}));

  EXPECT_EQ(Commit(game, {Write::Set(own, {{"c", 4}}), Write::Set({"users", "other"}, {{"c", 4}})}), Status::Denied);
  EXPECT_EQ(Read(game, own).Field("c"), 3) << "a batch is stored whole or not at all";
}

TEST_F(CloudTest, AnswersComeAfterTwoFramesAndALateOneIsOvertaken) {
  const Device game = Guest("a");
  std::vector<std::string> order;
  game->client.faults.delayNext = 5;
  game->documents.Read(Own(game), [&](const Snapshot&) { order.push_back("late"); });
  game->documents.Read(Own(game), [&](const Snapshot&) { order.push_back("quick"); });
  RunFrames(1);
  EXPECT_THAT(order, ElementsAre());
  RunFrames(1);
  EXPECT_THAT(order, ElementsAre("quick"));
  RunFrames(5);
  EXPECT_THAT(order, ElementsAre("quick", "late"));
}

TEST_P(DocumentsTest, AReadSeesTheTransactionBeforeIt) {
  for (const bool withWorker : {false, true}) {
    const Device game = Guest(withWorker ? "a" : "b", withWorker);
    CountUp(game, Own(game));
    CountUp(game, Own(game));
    EXPECT_EQ(Read(game, Own(game)).Field("count"), 2);
  }
}

TEST_P(DocumentsTest, TwoGamesRacingOnOneDocumentLoseNoUpdate) {
  for (const bool withWorker : {false, true}) {
    const Device a = Guest("a", withWorker), b = Guest("b", withWorker);
    const DocumentRef guild{"Guild_Internal", withWorker ? "threads" : "frames"};
    Commit(a, {Write::Set(guild, Guild({IdOf(a), IdOf(b)}))});
    int answered = 0, stored = 0;
    for (int i = 0; i < 20; ++i) {
      CountUp(i % 2 ? a : b, guild, [&](const Outcome& outcome) { ++answered, stored += outcome.Ok(); });
    }
    ASSERT_TRUE(Eventually([&] { return answered == 20; }));
    EXPECT_EQ(stored, 20);
    EXPECT_EQ(Read(a, guild).Field("count"), 20);
  }
}

TEST_P(DocumentsTest, AListenerSeesTheLatestOfBothGamesInOrderUntilItStops) {
  const Device a = Guest("a"), b = Guest("b");
  const DocumentRef guild{"Guild_Internal", "oaks"};
  std::vector<int> seen;
  Listener listener =
      a->documents.Listen(guild, [&](const Snapshot& now) { seen.push_back(now.IsMissing() ? -1 : now.Data().value("n", 0)); });
  a->client.WaitForAnswers();
  Commit(a, {Write::Set(guild, Guild({IdOf(a), IdOf(b)}))});
  for (int n = 1; n <= 4; ++n) Commit(n % 2 ? b : a, {Write::Update(guild, {{"n", n}})});
  HearNews(a);
  EXPECT_TRUE(std::ranges::is_sorted(seen, std::less_equal()));
  EXPECT_EQ(seen.front(), -1);
  EXPECT_EQ(seen.back(), 4);

  a->client.faults.offline = true;
  Commit(b, {Write::Update(guild, {{"n", 5}})});
  HearNews(a);
  EXPECT_EQ(seen.back(), 4);
  a->client.faults.offline = false;
  HearNews(a);
  EXPECT_EQ(seen.back(), 5);

  Commit(b, {Write::Update(guild, {{"n", 6}})});
  listener.reset();
  HearNews(a);
  EXPECT_EQ(seen.back(), 5);
}

TEST_P(DocumentsTest, QueriesOrderAndLimitByWhatHasAnIndex) {
  side.indexes = {{"Guild_Internal", "Level"}, {"Guild_Internal", "Level", true}, {"Guild_Internal", "Level", false, {}, "Level"}};
  ApplySide();
  const Device game = Guest("a");
  for (const auto& [id, level] : std::map<std::string, Json>{{"a", 10}, {"b", 9}, {"c", 30}, {"d", nullptr}}) {
    Commit(game, {Write::Set({"Guild_Internal", id}, Guild({IdOf(game)})), Write::Update({"Guild_Internal", id}, {{"Level", level}})});
  }
  const auto ids = [&](Query query) {
    std::string found;
    const auto result = Await<Result<std::vector<Snapshot>>>(game, [&](auto answer) { game->documents.Find(query, answer); });
    for (const Snapshot& guild : result.value) found += guild.Id();
    return result.Ok() ? found : "refused";
  };
  EXPECT_EQ(ids({"Guild_Internal"}), "abcd");
  EXPECT_EQ(ids({"Guild_Internal", "Level"}), "bac");
  EXPECT_EQ(ids({"Guild_Internal", "Level", true, 2}), "ca");
  EXPECT_EQ(ids({"Guild_Internal", "Level", false, 9, "Level", "30"}), "c");
  for (const Query& wrong : {Query{"Guild_Internal", "Wave"},
                             {"Guild_Internal", "Level", false, 9, "Wave", "30"},
                             {"Guild_Internal", "Level", false, 9, "Level", "\"cut"}})
    EXPECT_EQ(ids(wrong), "refused");
  EXPECT_THROW(Store(File()).Find({"Guild_Internal", "Level') END) --"}), Refusal);
  EXPECT_EQ(ids({"users"}), "refused");
}

TEST_P(DocumentsTest, HostileTextsStayTexts) {
  const Device game = Guest("a");
  const std::string texts[] = {
      "'); DROP TABLE documents; --", "../../etc", "a|b\"\\", std::string("a\0b\n", 4), std::string("a\0c", 3), "\",\"z\":\"forged",
      std::string(128, 'x')};
  for (const std::string& text : texts) {
    Json fields = Guild({IdOf(game)});
    fields.update({{text, text}, {"nested", {{"z", "inner"}}}, {"z", "outer"}});
    ASSERT_TRUE(Read(game, {"Guild_Internal", text}).IsMissing());
    ASSERT_EQ(Commit(game, {Write::Set({"Guild_Internal", text}, fields)}), Status::Done);
    EXPECT_EQ(Read(game, {"Guild_Internal", text}).Data(), fields);

    const Snapshot unparsed = Snapshot::Of(text, 1, fields.dump());
    EXPECT_EQ(unparsed.Text(text), text);
    EXPECT_EQ(unparsed.Text("z"), "outer");
    EXPECT_EQ(unparsed.Field("nested"), fields["nested"]);
    EXPECT_TRUE(unparsed.Field("UserId").is_null());
  }
  EXPECT_EQ(Commit(game, {Write::Set(Own(game), {{"name", "broken \xff"}})}), Status::Done);
}

TEST_P(DocumentsTest, AnOperatorDeletesAndStampsAndAListenerSeesIt) {
  const Device boss = Guest("boss"), player = Guest("player");
  const DocumentRef notice{"quest", "notice"};
  std::vector<bool> seen;
  const Listener listener = player->documents.Listen(notice, [&](const Snapshot& now) { seen.push_back(now.Exists()); });
  player->client.WaitForAnswers();
  boss->client.GrantOperator();
  if (GetParam()) {
    ASSERT_EQ(Commit(boss, {Write::Set(notice, {{"a", 1}})}), Status::Denied) << "a server does not take a game's word for it";
    Store(File()).SetOperator(IdOf(boss), true);
  }

  Commit(boss, {Write::Set(notice, {{"a", 1}, {"b", 2}}), Write::Update(notice, {{"a", Write::NoField()}, {"at", Write::ServerTime()}})});
  const Json stored = Read(player, notice).Data();
  EXPECT_FALSE(stored.contains("a"));
  EXPECT_TRUE(DateTime::Parse(stored.at("at").value("$time", "")));
  EXPECT_EQ(Commit(player, {Write::Delete(Own(player))}), Status::Denied);
  HearNews(player);
  Commit(boss, {Write::Delete(notice)});
  EXPECT_TRUE(Read(player, notice).IsMissing());
  HearNews(player);
  Commit(boss, {Write::Set(notice, {{"a", 1}})});
  HearNews(player);
  EXPECT_THAT(seen, ElementsAre(false, true, false, true));

  EXPECT_EQ(Await(player, [&](auto done) { player->auth.SignInAs(IdOf(boss), done); }).status, Status::Denied);
  EXPECT_TRUE(Await(boss, [&](auto done) { boss->auth.SignInAs(IdOf(player), done); }).Ok());
  EXPECT_EQ(IdOf(boss), IdOf(player));
}

TEST_P(DocumentsTest, EachLimitHolds) {
  const Device game = Guest("a");
  const auto guild = [&](const std::string& id) { return Write::Set({"Guild_Internal", id}, Guild({IdOf(game)})); };
  const std::map<std::string, Batch> refused = {
      {"a big document", {Write::Set(Own(game), {{"a", std::string(192 << 10, 'x')}})}},
      {"a big PVP record", {Write::Merge(Own(game, "PvP_Internal"), {{"DefendComp", std::string(8 << 10, 'x')}})}},
      {"a long id", {guild(std::string(129, 'x'))}},
      {"many writes", Batch(3, guild("a"))},
  };
  for (const auto& [what, writes] : refused) EXPECT_EQ(Commit(game, writes), Status::Denied) << what;

  Store store(File());
  store.Put(Own(game), {{"a", std::string(250 << 10, 'x')}});
  EXPECT_EQ(Commit(game, {Write::Merge(Own(game), {{"b", 1}})}), Status::Denied);
  EXPECT_EQ(Commit(game, {Write::Merge(Own(game), {{"a", std::string(200 << 10, 'x')}})}), Status::Done) << "it gets no bigger";

  for (int i = 0; i < 201; ++i) store.Put({"Guild_Internal", std::to_string(i)}, Guild({}));
  const Query all{"Guild_Internal", "", false, 1000};
  EXPECT_EQ((Await<Result<std::vector<Snapshot>>>(game, [&](auto answer) { game->documents.Find(all, answer); }).value.size()), 200u);

  int failed = 0;
  const auto count = [&](const Snapshot& state) { failed += state.HasFailed(); };
  std::vector<Listener> listeners;
  for (int i = 0; i < 17; ++i) listeners.push_back(game->documents.Listen({"Guild_Internal", "0"}, count));
  HearNews(game);
  EXPECT_EQ(failed, 1);
}

TEST_P(DocumentsTest, EveryRowOfTheRulesKeepsOutStrangers) {
  const Device owner = Guest("owner"), other = Guest("other"), nobody = Open("nobody");
  for (const Rule& rule : side.rules) {
    for (const std::string_view collection : rule.collections) {
      const DocumentRef document = Own(owner, std::string(collection));
      SCOPED_TRACE(collection);
      for (const Device* stranger : {&other, &nobody}) EXPECT_EQ(Commit(*stranger, {Write::Merge(document, {{"a", 1}})}), Status::Denied);
      EXPECT_EQ(Read(nobody, document).HasFailed(), rule.read != Who::Anyone);
      EXPECT_EQ(Read(other, document).HasFailed(), rule.read == Who::Owner || rule.read == Who::Operator);
    }
  }
}

TEST_P(DocumentsTest, EachAccessRuleRefuses) {
  const Device me = Guest("me"), other = Guest("other"), nobody = Open("nobody");
  const DocumentRef guild{"Guild_Internal", "theirs"};
  ASSERT_EQ(Commit(other, {Write::Set(guild, Guild({IdOf(other)}))}), Status::Done);
  ASSERT_EQ(Commit(me, {Write::Set(Own(me, "PvP_Internal"), {{"MMR", 2500}, {"WinRate", 0.0}})}), Status::Done);
  Store(File()).Put(Own(me, "PvP_Internal"), {{"MMR", 2400}});

  const std::map<std::string, Write> refused = {
      {"another's document", Write::Set(Own(other), {{"User_UID", IdOf(me)}})},
      {"another's log", Write::Set(Own(other, "user_logError"), {{"a", 1}})},
      {"the version", Write::Merge({"game_version", "current_version"}, {{"a", 1}})},
      {"a board", Write::Set({"user_leaderboard", IdOf(me)}, {{"a", 1}})},
      {"a reward table", Write::Set({"system_guild_weekly_reward", "weekly_progress"}, {{"a", 1}})},
      {"joining a guild unasked", Write::Set(guild, Guild({IdOf(me)}))},
      {"founding a guild for others", Write::Set({"Guild_Internal", "new"}, Guild({IdOf(other)}))},
      {"another's team", Write::Merge(Own(other, "PvP_Internal"), {{"DefendComp", ""}})},
      {"my rating", Write::Merge(Own(me, "PvP_Internal"), {{"MMR", 9000}})},
      {"my rating, by leaving it out", Write::Set(Own(me, "PvP_Internal"), {{"DefendComp", ""}})},
      {"a head start", Write::Set(Own(me, "PvP_Production"), {{"Win", 50}})},
      {"an unknown collection", Write::Set(Own(me, "mine"), {{"a", 1}})},
  };
  for (const auto& [what, write] : refused) EXPECT_EQ(Commit(me, {write}), Status::Denied) << what;
  EXPECT_EQ(Commit(me, {Write::Merge(Own(me, "PvP_Internal"), {{"DefendComp", "team"}})}), Status::Done);

  EXPECT_TRUE(Read(me, Own(other)).HasFailed());
  EXPECT_TRUE(Read(me, guild).Exists());
  EXPECT_TRUE(Read(nobody, guild).HasFailed());
  EXPECT_TRUE(Read(nobody, {"game_version", "current_version"}).Exists());
  me->client.token = IdOf(me);
  EXPECT_TRUE(Read(me, Own(me)).HasFailed()) << "an id is no token";
}

}  // namespace
