#include <fstream>
#include <future>

#include "cloud/host/Store.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "support/EngineTest.h"
#include "support/ServerProcess.h"

namespace {

// A server and its games, each a process of its own.
class HostedGamesTest : public EngineTest {
 protected:
  std::filesystem::path File() const { return TempFolder() / "world.db"; }

  std::future<bool> Plays(const std::string& player, const std::string& script) const {
    const std::string folder = TempFolder() / player;
    ReplaceFile(folder + ".play", script);
    const std::string command = fmt::format("timeout 200 '{0}/../keepward' --headless --data '{1}' --cloud {2} --play '{1}.play'",
                                            Engine::Options().contentFolder.string(), folder, server->Address());
    return std::async(std::launch::async, [command] { return std::system(command.c_str()) == 0; });
  }

  void KillAndRestartServer() {
    const int port = server->Port();
    server.emplace(File(), port);
  }

  std::optional<ServerProcess> server{File()};
};

constexpr char kOpenForm[] = R"(
  enter
  tap Settings
  tap "Link account"
  tap "E-mail field"
  type ida@example.org
  tap "Password field"
  type "long enough"
)";

TEST_F(HostedGamesTest, ProgressOutlastsAKilledServerAndFollowsItsAccountToAnotherGame) {
  auto ida = Plays("ida", kOpenForm + std::string(R"(
    tap "Sign in"
    wait for "The e-mail address or the password is wrong."
    tap "New account"
    wait for "Account linked"
    key back
    coins 5000
    tap "Castle level-up"
  )"));
  auto bo = Plays("bo", "enter");
  ASSERT_TRUE(ida.get() && bo.get());

  KillAndRestartServer();
  ASSERT_TRUE(Plays("bo", kOpenForm + std::string(R"(
    tap "Sign in"
    wait for "Confirm SignIn ?"
    tap Yes
    wait for "Your session has expired" within 30
    tap OK
    wait 0.1
    enter
    tap "Castle level-up"
  )"))
                  .get());

  server.reset();
  const std::vector<cloud::Snapshot> players = cloud::Store(File()).Find({"users", "CastleLevel"});
  ASSERT_EQ(players.size(), 2u);
  EXPECT_EQ(players[1].Field("CastleLevel"), 3);
}

TEST_F(HostedGamesTest, AServerStopsAtADamagedFile) {
  server.reset();
  cloud::Store(File()).Put({"users", "ida"}, {{"Wave", 9}});
  std::fstream(File(), std::ios::in | std::ios::out | std::ios::binary).seekp(4096 * 2) << std::string(4096, '?');
  EXPECT_THROW(server.emplace(File()), std::runtime_error);
}

}  // namespace
