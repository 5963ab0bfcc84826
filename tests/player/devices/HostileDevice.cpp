#include "HostileDevice.h"

#include <gmock/gmock.h>
#include <sys/socket.h>
#include <sys/wait.h>

#include <thread>

#include "cloud/device/DeviceCloud.h"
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

namespace hostile {
namespace {

namespace fs = std::filesystem;

template <size_t size>
void Put(std::string_view text, char (&field)[size]) {
  field[text.copy(field, size - 1)] = 0;
}

// The whole game has keys of its own.
bool IsNote(const std::string& key) { return key.find('/') != key.npos; }

void AnswerDialog() {
  const std::string title = SmallGame::Dialog();
  if (!title.empty()) SmallGame::Answer(title == "Your session has expired" || title == "Not all was saved" ? "OK" : "Yes");
}

}  // namespace

Act RandomAct(const std::map<Act, int>& weights, std::mt19937& random) {
  const auto numbers = std::views::values(weights);
  return std::next(weights.begin(), std::discrete_distribution(numbers.begin(), numbers.end())(random))->first;
}

// --- Inside a device

Player::Player(const fs::path& folder, const std::function<void()>& startGame) : engine_({.dataFolder = folder, .seed = 7}) {
  cloud::Device(folder.parent_path() / kCloudFile);
  Log::printFrom = LogLevel::Error;
  Log::Written().Add(this, [this](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) Put(text, report_.error);
  });
  startGame();
  while (!SaveDataManager::Instance) Engine::Tick();
  SaveDataManager::Instance->Saved.Add(this, [this] { NoteSaved(); });
}

Report Player::Obey(const Order& order) {
  DateTime::ShiftVirtualClock(order.now == DateTime() ? kStepTime : order.now - DateTime::UtcNow());
  Do(order);
  Tick(order.frames);
  if (Engine::IsQuitRequested()) Engine::NotifyQuit();
  report_.now = DateTime::UtcNow();
  return std::exchange(report_, {});
}

void Player::Tick(int frames) {
  for (int frame = 0; frame < frames; ++frame) Engine::Tick();
}

void Player::Do(const Order& order) {
  cloud::Faults& faults = cloud::Device().client.faults;
  SaveDataManager& saver = *SaveDataManager::Instance;
  CloudAuthenticationControl& auth = *CloudAuthenticationControl::Instance;
  cloud::Device().accounts.SetChooser([order](const auto& accounts, auto pick) { pick(accounts[order.number % 4 == 3]); });
  switch (order.act) {
    case Act::Earn:
      return Earn(order.number);
    case Act::Save:
      return saver.SaveSoon();
    case Act::SaveDirect:
      return saver.SaveAtOnce();
    case Act::CheckSession:
      return CloudControl::Instance->IsSessionCheckCloud(SessionSystem::NewDevice);
    case Act::Reload:
      return saver.LoadOnCloudStorage();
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
    case Act::Gap:
      faults.offline = true;
      Tick(order.number * 7 % (20 * Time::kFramesPerSecond));
      faults.offline = false;
      return;
    case Act::Recover:
      return Recover(order.number);
    case Act::Reinstall:
      return Preferences::Remove(SessionSystem::KeySessionDevice);
    case Act::Quit:
      return Engine::Quit();
    default:
      return;
  }
}

void Player::Note(int number, std::string_view what) {
  FB_SaveData& save = *SaveDataController::TemporarySave();
  const std::string& key = save.UnlockUnit.emplace_back(fmt::format("{}/{}{}", save.User_UID, number, what));
  notedAt_[key] = Time::Frame();
}

// One coin. Also while another document is on its way, as a running battle would.
void Player::Earn(int number) {
  if (!SaveDataController::IsRebuilt() || !CurrencyStorages::Instance) return;
  Note(number);
  CurrencyStorages::Instance->AddCoin(1, Gain::Gift);
}

// A write takes the document one frame before its answer.
void Player::NoteSaved() {
  for (const std::string& key : SaveDataController::TemporarySave()->UnlockUnit) {
    if (IsNote(key) && notedAt_[key] < Time::Frame() - 1) Put(key, report_.accepted);
  }
}

// With the trouble over, a player who does what the dialogs say can save again.
void Player::Recover(int number) {
  cloud::Device().client.faults = {};
  if (!CloudAuthenticationControl::Instance->user) CloudAuthenticationControl::Instance->AuthAnonymous();
  Tick(450);
  for (int round = 0; round < 3; ++round) {
    SaveDataManager::Instance->SaveAtOnce();
    Tick(10);
    AnswerDialog();
    Tick(30);
  }
  Earn(number);
  SaveDataManager::Instance->SaveAtOnce();
  Tick(10);
}

// --- Outside

Report Device::Ask(const Order& order) {
  Tell(order);
  Report report;
  if (recv(line_, &report, sizeof report, MSG_WAITALL) != sizeof report)
    throw std::runtime_error(fmt::format("the game crashed at step {}", order.number));
  EXPECT_STREQ(report.error, "") << "at step " << order.number;
  return report;
}

void Device::KillDuring(const Order& order, std::chrono::microseconds delay) {
  Tell(order);
  std::this_thread::sleep_for(delay);
  Kill();
}

void Device::Tell(const Order& order) {
  if (process_ == 0) Start();
  send(line_, &order, sizeof order, MSG_NOSIGNAL);
}

void Device::Kill() {
  if (process_ == 0) return;
  kill(process_, SIGKILL);
  waitpid(std::exchange(process_, 0), nullptr, 0);
  close(line_);
}

void Device::Start() {
  int ends[2];
  if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0 || (process_ = fork()) < 0) std::abort();
  line_ = ends[process_ == 0];
  close(ends[process_ != 0]);
  if (process_ == 0) Play();
}

void Device::Play() const noexcept {
  std::unique_ptr<Player> player;
  for (Order order; recv(line_, &order, sizeof order, MSG_WAITALL) == sizeof order;) {
    if (!player && order.act != Act::Crash) player = launch_(folder_, order);
    const Report report = player ? player->Obey(order) : Report();
    if (order.act == Act::Crash || order.act == Act::Reinstall || (player && player->HasEnded())) player.reset();
    send(line_, &report, sizeof report, MSG_NOSIGNAL);
  }
  _exit(0);
}

// --- The cloud's memory

fs::path MakeHourFolder() {
  // A killed process loses nothing that the system has been given, so there is no need to wait for a real disk.
  if (fs::is_directory("/dev/shm")) setenv("TMPDIR", "/dev/shm", 1);
  return MakeTempFolder();
}

void RecordEveryState(const fs::path& cloudFile) {
  const cloud::Store created(cloudFile);
  cloud::Sqlite(cloudFile).RunScript(R"(
    CREATE TABLE states (collection TEXT, id TEXT, body TEXT);
    CREATE TRIGGER made AFTER INSERT ON documents BEGIN INSERT INTO states VALUES (new.collection, new.id, new.body); END;
    CREATE TRIGGER changed AFTER UPDATE ON documents BEGIN INSERT INTO states VALUES (new.collection, new.id, new.body); END;
  )");
}

States StatesOf(const fs::path& cloudFile, const std::string& collection) {
  States states;
  cloud::Sqlite file(cloudFile);
  for (cloud::Rows state = file.Select("SELECT id, body FROM states WHERE collection = ? ORDER BY rowid", collection); state.Next();)
    states[state.Text(0)].push_back(Json::parse(state.Text(1)));
  return states;
}

std::set<std::string> NotesIn(const Json& state) {
  std::set<std::string> keys = state.at("UnlockUnit");
  std::erase_if(keys, std::not_fn(IsNote));
  return keys;
}

void ExpectNothingLost(const States& players, const std::set<std::string>& accepted) {
  std::set<std::string> kept;
  for (const auto& [user, states] : players) {
    std::set<std::string> before;
    for (const Json& state : states) {
      const std::set<std::string> now = NotesIn(state);
      ASSERT_TRUE(std::ranges::includes(now, before)) << "an older state has overwritten a newer one";
      ASSERT_THAT(now, testing::Each(testing::StartsWith(user))) << "another player's progress";
      before = now;
    }
    kept.merge(before);
  }
  for (const std::string& key : accepted) EXPECT_TRUE(key.empty() || kept.contains(key)) << "saved, but not there: " << key;
}

}  // namespace hostile
