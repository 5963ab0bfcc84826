// Two devices, each a process of its own with the game's real classes, share one cloud file for an hour of everything that can go wrong.
// The cloud keeps every state that any document has ever had, and each must contain all progress of the one before.

#include <gmock/gmock.h>
#include <sys/socket.h>
#include <sys/wait.h>

#include <random>
#include <thread>

#include "cloud/local/LocalCloud.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/saving/SessionSystem.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/SmallGame.h"

namespace {

namespace fs = std::filesystem;

constexpr char kCloudFile[] = "cloud.sqlite";
constexpr int kSteps = 180;
constexpr auto kStepTime = std::chrono::seconds(20);

enum class Act {
  Wait,
  Earn,
  Save,
  SaveDirect,
  CheckSession,
  Reload,
  AnswerDialog,
  SwitchAccount,
  LinkAccount,
  FailNext,
  DelayNext,
  DropAnswer,
  GoOffline,
  GoOnline,
  Recover,
  Quit,
  Reinstall,
  Crash,  // Ends between two frames, without a last save.
  Kill,   // Ends anywhere in a save.
};

struct Order {
  Act act;
  int number;  // Unique in the hour.
  int frames;
};

// A piece of progress is one coin and one key, "<user>/<order number>", among the unlocked ones.
struct Report {
  char accepted[64] = {};  // The latest key that the game has been told is saved.
  char error[400] = {};
};

// --- Inside a device

class Player : public Tracked {
 public:
  explicit Player(const fs::path& folder)
      : engine_({.dataFolder = folder, .seed = 7}), cloud_(cloud::Local(folder.parent_path() / kCloudFile)) {
    Log::printFrom = LogLevel::Error;
    Log::Written().Add(this, [this](LogLevel level, std::string_view text) {
      if (level == LogLevel::Error) report_.error[text.copy(report_.error, sizeof report_.error - 1)] = 0;
    });
    SmallGame::Start();
    while (!SaveDataManager::Instance) Engine::Tick();
    SaveDataManager::Instance->Saved.Add(this, [this] { NoteSaved(); });
  }

  Report Obey(const Order& order) {
    DateTime::ShiftVirtualClock(kStepTime);
    Do(order);
    Tick(order.frames);
    return std::exchange(report_, {});
  }

 private:
  static void Tick(int frames) {
    for (int frame = 0; frame < frames; ++frame) Engine::Tick();
  }

  void Do(const Order& order) {
    cloud::Faults& faults = cloud_.client.faults;
    SaveDataManager& saver = *SaveDataManager::Instance;
    CloudAuthenticationControl& auth = *CloudAuthenticationControl::Instance;
    cloud_.accounts.SetChooser([order](const auto& accounts, auto pick) { pick(accounts[order.number % 4 == 3]); });
    switch (order.act) {
      case Act::Earn:
        return Earn(order.number);
      case Act::Save:
        return saver.PreSaveOnCloudStorage(true, order.number % 3 == 0);
      case Act::SaveDirect:
        return saver.SaveOnCloudStorage(true, order.number % 3 == 0);
      case Act::CheckSession:
        return CloudControl::Instance->IsSessionCheckCloud(SessionSystem::NewDevice);
      case Act::Reload:
        return saver.CallBackReConnected();
      case Act::AnswerDialog:
        return AnswerDialog();
      case Act::SwitchAccount:
        return auth.OnGoogleSignIn();
      case Act::LinkAccount:
        return auth.CheckIsAnonymous() ? auth.OnLinkAnonymousToGoogle() : void();
      case Act::FailNext:
        faults.failNext = 1 + order.number % 2;
        return;
      case Act::DelayNext:
        faults.delayNext = 1 + order.number % 40;
        return;
      case Act::DropAnswer:
        faults.dropAnswer = true;
        return;
      case Act::GoOffline:
        faults.offline = true;
        return;
      case Act::GoOnline:
        faults.offline = false;
        return;
      case Act::Recover:
        return Recover(order.number);
      case Act::Reinstall:
        return Preferences::Remove(SessionSystem::KeySessionDevice);
      case Act::Quit:
        return Engine::NotifyQuit();
      case Act::Wait:
      case Act::Crash:
      case Act::Kill:
        return;
    }
  }

  // Also while another document is on its way, as a running battle would.
  void Earn(int number) {
    if (!SaveDataController::IsRebuilt() || !CurrencyStorages::Instance) return;
    FB_SaveData& save = *SaveDataController::TemporarySave();
    save.UnlockUnit.push_back(fmt::format("{}/{}", save.User_UID, number));
    earnedAt_[save.UnlockUnit.back()] = Time::Frame();
    CurrencyStorages::Instance->AddCoin(1, true);
  }

  // A write takes the document one frame before its answer.
  void NoteSaved() {
    for (const std::string& key : SaveDataController::TemporarySave()->UnlockUnit) {
      if (earnedAt_[key] < Time::Frame() - 1) report_.accepted[key.copy(report_.accepted, sizeof report_.accepted - 1)] = 0;
    }
  }

  static void AnswerDialog() {
    const std::string title = SmallGame::Dialog();
    if (!title.empty()) SmallGame::Answer(title == "Your session has expired" ? "OK" : "Yes");
  }

  // With the trouble over, a player who does what the dialogs say can save again.
  void Recover(int number) {
    cloud_.client.faults = {};
    if (!CloudAuthenticationControl::Instance->user) CloudAuthenticationControl::Instance->AuthAnonymous();
    Tick(450);
    for (int round = 0; round < 3; ++round) {
      SaveDataManager::Instance->PreSaveOnCloudStorage(true);
      Tick(10);
      AnswerDialog();
      Tick(30);
    }
    Earn(number);
    SaveDataManager::Instance->PreSaveOnCloudStorage(true);
    Tick(10);
  }

  Report report_;
  Engine engine_;
  cloud::LocalCloud& cloud_;
  std::map<std::string, int64_t> earnedAt_;
};

// --- Outside

// Processes are slow to make, so one serves many games, one after the other, until it is really killed.
class Device {
 public:
  explicit Device(fs::path folder) : folder_(std::move(folder)) {}
  ~Device() { Kill(); }

  // Starts the game if it is not running.
  void Tell(const Order& order) {
    if (process_ == 0) Start();
    send(line_, &order, sizeof order, MSG_NOSIGNAL);
  }

  Report Hear() const {
    Report report;
    if (recv(line_, &report, sizeof report, MSG_WAITALL) != sizeof report) return {.error = "the game crashed"};
    return report;
  }

  void Kill() {
    if (process_ == 0) return;
    kill(process_, SIGKILL);
    waitpid(std::exchange(process_, 0), nullptr, 0);
    close(line_);
  }

 private:
  void Start() {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0 || (process_ = fork()) < 0) std::abort();
    line_ = ends[process_ == 0];
    close(ends[process_ != 0]);
    if (process_ == 0) Play();
  }

  [[noreturn]] void Play() const noexcept {
    std::optional<Player> player;
    for (Order order; recv(line_, &order, sizeof order, MSG_WAITALL) == sizeof order;) {
      if (!player && order.act != Act::Crash) player.emplace(folder_);
      const Report report = player ? player->Obey(order) : Report();
      if (order.act == Act::Crash || order.act == Act::Quit || order.act == Act::Reinstall) player.reset();
      send(line_, &report, sizeof report, MSG_NOSIGNAL);
    }
    _exit(0);
  }

  fs::path folder_;
  pid_t process_ = 0;
  int line_ = -1;
};

Act RandomAct(std::mt19937& random) {
  static const std::map<Act, int> kWeights = {
      {Act::Earn, 26},        {Act::Save, 12},      {Act::SaveDirect, 14}, {Act::AnswerDialog, 14}, {Act::Wait, 4},
      {Act::CheckSession, 2}, {Act::Reload, 4},     {Act::LinkAccount, 1}, {Act::SwitchAccount, 4}, {Act::FailNext, 3},
      {Act::DelayNext, 6},    {Act::DropAnswer, 2}, {Act::GoOffline, 1},   {Act::GoOnline, 5},      {Act::Quit, 1},
      {Act::Reinstall, 2},    {Act::Crash, 1},      {Act::Kill, 1},
  };
  const auto weights = std::views::values(kWeights);
  return std::next(kWeights.begin(), std::discrete_distribution(weights.begin(), weights.end())(random))->first;
}

// Returns the keys that the games were told are saved.
std::set<std::string> PlayAnHour(int seed, std::span<Device, 2> devices) {
  std::mt19937 random(seed);
  std::set<std::string> accepted;
  const auto order = [&](Device& device, Order order) {
    device.Tell(order);
    const Report report = device.Hear();
    EXPECT_STREQ(report.error, "") << "at step " << order.number;
    if (*report.accepted) accepted.insert(report.accepted);
    return std::string(report.accepted);
  };

  for (Device& device : devices) order(device, {Act::Wait, 0, 20});
  for (Device& device : devices) order(device, {Act::SwitchAccount, 0, static_cast<int>(random() % 16)});
  for (int step = 1; step <= kSteps; ++step) {
    Device& device = devices[random() % 2];
    const Act act = RandomAct(random);
    const int frames = act == Act::Quit ? 0 : act == Act::Wait ? 200 : random() % 7;
    if (act == Act::Kill) {
      device.Tell({Act::SaveDirect, step, 4});
      std::this_thread::sleep_for(std::chrono::microseconds(random() % 1500));
      device.Kill();
    } else {
      order(device, {act, step, frames});
    }
  }
  order(devices[1], {Act::Crash});
  EXPECT_THAT(order(devices[0], {Act::Recover, 1000, 0}), testing::EndsWith("/1000")) << "the game cannot save any more";
  order(devices[0], {Act::Crash});
  return accepted;
}

void RecordEveryState(const fs::path& cloudFile) {
  const cloud::Store created(cloudFile);
  cloud::Sqlite(cloudFile).RunScript(R"(
    CREATE TABLE states (id TEXT, body TEXT);
    CREATE TRIGGER made AFTER INSERT ON documents WHEN new.collection = 'users' BEGIN INSERT INTO states VALUES (new.id, new.body); END;
    CREATE TRIGGER changed AFTER UPDATE ON documents WHEN new.collection = 'users' BEGIN INSERT INTO states VALUES (new.id, new.body); END;
  )");
}

void ExpectNothingLost(const fs::path& cloudFile, const std::set<std::string>& accepted) {
  struct Progress {
    std::set<std::string> keys;
    int64_t coins = 0;
  };
  std::map<std::string, Progress> latest;
  cloud::Sqlite file(cloudFile);
  for (cloud::Rows state = file.Select("SELECT id, body -> 'UnlockUnit', body ->> '$.Currency.Coin' FROM states ORDER BY rowid");
       state.Next();) {
    const std::string user = state.Text(0);
    const Progress now{Json::parse(state.Text(1)), state.Number(2)};
    const Progress before = std::exchange(latest[user], now);
    ASSERT_TRUE(std::ranges::includes(now.keys, before.keys)) << "an older state has overwritten a newer one";
    ASSERT_THAT(now.keys, testing::Each(testing::StartsWith(user))) << "another player's progress";
    ASSERT_GE(now.coins, before.coins);
    ASSERT_LE(now.coins, std::ssize(now.keys)) << "coins from another document";
  }
  for (const std::string& key : accepted)
    EXPECT_TRUE(latest[key.substr(0, key.find('/'))].keys.contains(key)) << "saved, but not there: " << key;
}

// Ten tests of twenty seeds, so that they run side by side.
class HostileHour : public testing::TestWithParam<int> {};

TEST_P(HostileHour, LosesNoAcceptedProgress) {
  // A killed process loses nothing that the system has been given, so there is no need to wait for a real disk.
  if (fs::is_directory("/dev/shm")) setenv("TMPDIR", "/dev/shm", 1);
  const fs::path folder = MakeTempFolder();
  Device devices[] = {Device(folder / "a"), Device(folder / "b")};
  for (int seed = GetParam(); seed < GetParam() + 20 && !HasFailure(); ++seed) {
    SCOPED_TRACE(fmt::format("seed {}", seed));
    RecordEveryState(folder / kCloudFile);
    ExpectNothingLost(folder / kCloudFile, PlayAnHour(seed, devices));
    fs::remove_all(folder);
  }
}
INSTANTIATE_TEST_SUITE_P(Seeds, HostileHour, testing::Range(0, 200, 20));

}  // namespace
