#pragma once

#include <thread>

#include "cloud/device/DeviceCloud.h"
#include "cloud/host/HttpServer.h"
#include "engine/data/Json.h"
#include "server/ServerSide.h"
#include "support/EngineTest.h"
#include "support/OwnPort.h"

// Takes so much of a processor's time, as the server measures it: for this thread alone.
inline void WorkFor(std::chrono::nanoseconds time) {
  const auto worked = [] {
    timespec used{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return std::chrono::seconds(used.tv_sec) + std::chrono::nanoseconds(used.tv_nsec);
  };
  for (const auto start = worked(); worked() - start < time;) continue;
}

// Devices that share one cloud, a file unless a server has been started, all driven by the test's engine.
class CloudTest : public EngineTest {
 protected:
  using Device = std::unique_ptr<cloud::DeviceCloud>;

  std::filesystem::path File() const { return TempFolder() / "shared" / "cloud.sqlite"; }

  // An empty cloud in which guilds stand for any document that several players write: their members may put anything into them.
  static cloud::ServerSide PlainServerSide() {
    const auto membersOnly = [](const cloud::ServerContext& server, const cloud::DocumentRef&, const cloud::Snapshot& before,
                                const Json& after) {
      const Json members = (before.Exists() ? before.Data() : after).value("MemberList", Json::array());
      if (std::ranges::count(members, Json{{"UserId", server.caller.id}}) == 0) throw cloud::Refusal("only its members write a guild");
    };
    cloud::ServerSide side = MakeServerSide({.withBots = false});
    side.seedings.clear();
    side.rules.insert(side.rules.begin(), {{"Guild_Internal"}, cloud::Who::SignedIn, cloud::Who::SignedIn, membersOnly});
    return side;
  }

  // At the same port when it is started again.
  void StartServer(cloud::HttpOptions options = {}) {
    StopServer();
    options.port = port;
    options.clock = [this] { return cloud::SystemTime() + serverShift_.load(); };
    host_.emplace(cloud::Host::Kind::Public, std::make_unique<cloud::Store>(File()), side, Engine::Version(),
                  [](const std::string& fault) { ADD_FAILURE() << fault; });
    server_.emplace(*host_, options);
    address = fmt::format("{}://127.0.0.1:{}", options.key.empty() ? "http" : "https", port);
  }
  void StopServer() { server_.reset(); }

  void ShiftClocks(TimeSpan by) {
    DateTime::ShiftVirtualClock(by);
    serverShift_ = serverShift_.load() + by;
  }

  Device Open(const std::string& name, bool withWorker = false) {
    std::filesystem::create_directories(TempFolder() / name);
    const std::string place = address.empty() ? File().string() : address;
    return std::make_unique<cloud::DeviceCloud>(cloud::Settings{TempFolder() / name, place, withWorker, side, authority});
  }

  // Runs frames, and leaves threads the time to answer.
  [[nodiscard]] static bool Eventually(const std::function<bool()>& condition) {
    const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    for (; !condition(); std::this_thread::sleep_for(std::chrono::milliseconds(1))) {
      if (std::chrono::steady_clock::now() > latest) return false;
      RunFrames();
    }
    return true;
  }

  // Until the device has surely asked for news and had the answer.
  static void HearNews(const Device& device) {
    for (int round = 0; round < 2; ++round) RunSeconds(1.1f), device->client.WaitForAnswers();
  }

  Device Guest(const std::string& name, bool withWorker = false) {
    Device device = Open(name, withWorker);
    if (!device->auth.CurrentUser()) device->auth.SignInAsGuest({});
    device->client.WaitForAnswers();
    return device;
  }

  static std::string IdOf(const Device& device) { return device->auth.CurrentUser().value().UserId; }
  static cloud::DocumentRef Own(const Device& device, std::string collection = "users") { return {collection, IdOf(device)}; }

  // Makes a request and waits for its answer.
  template <class Answer = cloud::Outcome>
  static Answer Await(const Device& device, const auto& request) {
    std::optional<Answer> answer;
    request([&](const Answer& given) { answer = given; });
    device->client.WaitForAnswers();
    return answer.value();
  }

  static cloud::Snapshot Read(const Device& device, const cloud::DocumentRef& document) {
    return Await<cloud::Snapshot>(device, [&](auto answer) { device->documents.Read(document, answer); });
  }

  static cloud::Status Commit(const Device& device, const cloud::Batch& writes) {
    return Await(device, [&](auto done) { device->documents.Commit(writes, done); }).status;
  }

  static void CountUp(const Device& device, const cloud::DocumentRef& document, cloud::OnDone done = {}) {
    const auto body = [document](const cloud::Snapshot& stored) {
      return cloud::Batch{cloud::Write::Merge(document, {{"count", stored.Data().value("count", 0) + 1}})};
    };
    device->documents.RunTransaction(document, body, std::move(done));
  }

  static Json Guild(const std::vector<std::string>& members) {
    Json list = Json::array();
    for (const std::string& id : members) list.push_back({{"UserId", id}});
    return {{"MemberList", list}};
  }

  cloud::ServerSide side = PlainServerSide();
  std::filesystem::path authority;
  std::string address;
  const int port = OwnPort();

 private:
  std::atomic<TimeSpan> serverShift_{};
  std::optional<cloud::Host> host_;
  std::optional<cloud::HttpServer> server_;
};

// Each test runs once on a file and once through a server.
class BothWaysTest : public CloudTest, public testing::WithParamInterface<bool> {
 public:
  static std::string NameOfWay(const testing::TestParamInfo<bool>& way) { return way.param ? "Server" : "File"; }

 protected:
  BothWaysTest() { ApplySide(); }

  // After a change of `side`.
  void ApplySide() {
    if (GetParam()) StartServer();
  }
};
