#include <netinet/in.h>
#include <sys/socket.h>

#include <thread>

#include "CloudTest.h"

using namespace cloud;

namespace {

class ServicesTest : public CloudTest {
 protected:
  static Result<Account> Choose(const Device& device, std::optional<size_t> index) {
    device->accounts.SetChooser(
        [index](const auto& accounts, auto pick) { pick(index ? std::optional(accounts.at(*index)) : std::nullopt); });
    return Await<Result<Account>>(device, [&](auto answer) { device->accounts.SignIn(answer); });
  }
};

TEST_F(ServicesTest, AGuestIsRememberedAndKeepsItsIdWhenLinked) {
  const std::string id = IdOf(Guest("a"));
  Device game = Open("a");
  EXPECT_EQ(IdOf(game), id);
  EXPECT_TRUE(game->auth.CurrentUser()->IsAnonymous());

  EXPECT_EQ(Choose(game, std::nullopt).status, Status::Cancelled);
  const Account account = Choose(game, 1).value;
  EXPECT_TRUE(Await(game, [&](auto done) { game->auth.Link(account, done); }).Ok());
  game = Open("a");
  EXPECT_EQ(IdOf(game), id);
  EXPECT_EQ(game->auth.CurrentUser()->Email, account.email);

  const Device second = Guest("b");
  std::string order;
  second->auth.OnUserChanged([&] { order += "changed "; });
  EXPECT_EQ(Await(second, [&](auto done) { second->auth.Link(account, done); }).status, Status::Denied);
  second->auth.SignIn(account, [&](const Outcome&) { order += "answered"; });
  RunFrames(2);
  EXPECT_EQ(order, "changed answered");
  EXPECT_EQ(IdOf(second), id);
}

TEST_F(ServicesTest, TheFirstAccessOfAWeekStartsItOnce) {
  const Device a = Guest("a"), b = Guest("b");
  const DocumentRef reset{"Date", "waveProgressLastReset"};
  const Snapshot before = Read(a, reset);
  DateTime::ShiftVirtualClock(std::chrono::weeks(3));
  EXPECT_EQ(Read(b, reset).Version(), before.Version() + 1);
  const Snapshot after = Read(a, reset);
  EXPECT_EQ(after.Version(), before.Version() + 1);

  DateTime monday;
  ASSERT_TRUE(FromJson(after.Field("CurrentDate"), monday).empty());
  EXPECT_EQ(monday.DayOfWeek(), 1);
  EXPECT_EQ(monday, monday.Date());
  EXPECT_THAT(TotalSeconds(DateTime::UtcNow() - monday), testing::AllOf(testing::Ge(0), testing::Lt(7 * 86400)));
}

TEST_F(ServicesTest, TheNewestGameIsTheRelease) {
  Store store(File());
  for (const char* version : {"0.9.0", "0.10.0", "0.9.5"}) SetUpServer(store, version);
  EXPECT_EQ(store.Get({"game_version", "current_version"}).Text("currentVersion"), "0.10.0");
}

TEST_F(ServicesTest, RemoteValuesShowOnlyOnceActivated) {
  const Device game = Open("a");
  Store(File()).Put({"remote_config", "values"}, {{"HeroPrice", "A"}, {"countAds", 3}});
  game->remoteValues.SetDefaults({{"HeroPrice", "BaselineDefault"}, {"delayAds", "300"}});
  EXPECT_TRUE(Await(game, [&](auto done) { game->remoteValues.Fetch(done); }).Ok());
  EXPECT_EQ(game->remoteValues.Text("HeroPrice"), "BaselineDefault");
  game->remoteValues.Activate();
  EXPECT_EQ(game->remoteValues.Text("HeroPrice") + game->remoteValues.Text("countAds") + game->remoteValues.Text("delayAds"), "A3300");
}

TEST_F(ServicesTest, AnalyticsNeedNoConnection) {
  const Device game = Guest("a");
  game->client.faults.offline = true;
  game->analytics.LogEvent("wave_won", {{"wave", "3"}});
  RunFrames(2);
  Sqlite file(File());
  Rows event = file.Select("SELECT name || parameters FROM events");
  ASSERT_TRUE(event.Next());
  EXPECT_EQ(event.Text(0), R"(wave_won{"wave":"3"})");
}

TEST_F(ServicesTest, WebFunctionsTellAStatusFromANetworkError) {
  const Device game = Guest("a");
  const auto get = [&](std::string name) {
    std::optional<Result<WebReply>> reply;
    game->functions.Get(name, "a b&c", [&](const Result<WebReply>& given) { reply = given; });
    for (; !reply; std::this_thread::yield()) RunFrames();
    return *reply;
  };
  EXPECT_TRUE(DateTime::Parse(get("getCurrentDateUTCTime").value.body));
  EXPECT_EQ(get("unknown").value.httpStatus, 404);

  const int host = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  ASSERT_EQ(bind(host, reinterpret_cast<sockaddr*>(&address), size) | listen(host, 1) |
                getsockname(host, reinterpret_cast<sockaddr*>(&address), &size),
            0);
  setenv("no_proxy", "127.0.0.1", 1);
  game->functions.SetHost(fmt::format("http://127.0.0.1:{}", ntohs(address.sin_port)));
  char request[1024] = {};
  std::thread server([&] {
    const int caller = accept(host, nullptr, nullptr);
    recv(caller, request, sizeof request - 1, 0);
    constexpr std::string_view kReply = "HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nlater";
    send(caller, kReply.data(), kReply.size(), 0);
    close(caller);
    close(host);
  });
  const Result<WebReply> busy = get("setJoinGuild");
  server.join();
  EXPECT_THAT(request, testing::StartsWith("GET /setJoinGuild?text=a%20b%26c "));
  EXPECT_TRUE(busy.Ok());
  EXPECT_EQ(fmt::format("{} {}", busy.value.httpStatus, busy.value.body), "503 later");
  EXPECT_FALSE(get("setJoinGuild").Ok());

  game->functions.SetHost("file:///etc");
  EXPECT_FALSE(get("hostname").Ok());
}

}  // namespace
