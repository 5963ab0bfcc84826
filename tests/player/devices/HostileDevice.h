#pragma once

#include <sys/types.h>

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <random>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/data/DateTime.h"

// Two devices, each a process of its own with the game's real classes, share one cloud file for an hour of everything that can go wrong.
// The cloud keeps every state that any document has ever had, and each must contain all progress of the one before.
namespace hostile {

inline constexpr char kCloudFile[] = "cloud.sqlite";
inline constexpr int kSteps = 180;
inline constexpr auto kStepTime = std::chrono::seconds(20);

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
  Gap,  // Of up to 20 seconds. The game may quit in it.
  Recover,
  Quit,
  Reinstall,
  Crash,  // Ends between two frames, without a last save.
  Kill,   // Ends anywhere in a save.
  // Only in the whole game.
  Prepare,
  Buy,
  Craft,
  ClaimQuest,
  ClaimGift,
  ClaimMail,
  JoinOrLeave,
  Fight,
  FightBoss,
  Duel,
};

Act RandomAct(const std::map<Act, int>& weights, std::mt19937& random);

struct Order {
  Act act;
  int number;  // Unique in the hour.
  int frames;
  DateTime now;  // Where the devices agree on the time.
};

// A piece of progress is noted by a key among the unlocked ones, which begins "<user>/<order number>".
struct Report {
  char accepted[256] = {};  // The latest key that the game has been told is saved.
  char error[400] = {};
  DateTime now;
};

// One start of the game inside a device.
class Player : public Tracked {
 public:
  Player(const std::filesystem::path& folder, const std::function<void()>& startGame);

  Report Obey(const Order& order);
  static bool HasEnded() { return Engine::IsQuitRequested(); }

 protected:
  virtual void Do(const Order& order);
  // Puts a key into the document.
  void Note(int number, std::string_view what = {});
  static void Tick(int frames);

 private:
  void Earn(int number);
  void NoteSaved();
  void Recover(int number);

  Report report_;
  Engine engine_;
  std::map<std::string, int64_t> notedAt_;
};

// Processes are slow to make, so one serves many games, one after the other, until it is really killed.
class Device {
 public:
  using Launch = std::unique_ptr<Player> (*)(const std::filesystem::path& folder, const Order& first);

  Device(std::filesystem::path folder, Launch launch) : folder_(std::move(folder)), launch_(launch) {}
  ~Device() { Kill(); }

  // These start the game if it is not running. An error in it fails the test, and a crash throws.
  Report Ask(const Order& order);
  void KillDuring(const Order& order, std::chrono::microseconds delay);

 private:
  void Tell(const Order& order);
  void Start();
  void Kill();
  [[noreturn]] void Play() const noexcept;

  std::filesystem::path folder_;
  Launch launch_;
  pid_t process_ = 0;
  int line_ = -1;
};

// For the cloud file and the devices' folders.
std::filesystem::path MakeHourFolder();

// The states that the documents of a collection have had: by id, the oldest first.
using States = std::map<std::string, std::vector<nlohmann::json>>;

void RecordEveryState(const std::filesystem::path& cloudFile);
States StatesOf(const std::filesystem::path& cloudFile, const std::string& collection);
std::set<std::string> NotesIn(const nlohmann::json& playerState);
// No state lacks a key of the one before, and the last has all that a game was told are saved.
void ExpectNothingLost(const States& players, const std::set<std::string>& accepted);

}  // namespace hostile
