// The hostile hour with nothing in the game but the player. That is quick, so it is played many times over.

#include <gmock/gmock.h>

#include "HostileDevice.h"
#include "engine/data/Json.h"
#include "support/SmallGame.h"

namespace hostile {
namespace {

namespace fs = std::filesystem;

const std::map<Act, int> kHostileActs = {
    {Act::Earn, 26},        {Act::Save, 12},      {Act::SaveDirect, 14}, {Act::AnswerDialog, 14}, {Act::Wait, 4},
    {Act::CheckSession, 2}, {Act::Reload, 4},     {Act::LinkAccount, 1}, {Act::SwitchAccount, 4}, {Act::FailNext, 3},
    {Act::DelayNext, 6},    {Act::DropAnswer, 2}, {Act::GoOffline, 1},   {Act::GoOnline, 5},      {Act::Quit, 1},
    {Act::Gap, 4},          {Act::Reinstall, 2},  {Act::Crash, 1},       {Act::Kill, 1},
};

std::unique_ptr<Player> LaunchPlayer(const fs::path& folder, const Order&) { return std::make_unique<Player>(folder, SmallGame::Start); }

// Returns the keys that the games were told are saved.
std::set<std::string> PlayHostileHour(int seed, std::span<Device, 2> devices) {
  std::mt19937 random(seed);
  std::set<std::string> accepted;
  const auto order = [&](Device& device, Order order) { return *accepted.insert(device.Ask(order).accepted).first; };

  for (Device& device : devices) order(device, {Act::Wait, 0, 20});
  for (Device& device : devices) order(device, {Act::SwitchAccount, 0, static_cast<int>(random() % 16)});
  for (int step = 1; step <= kSteps; ++step) {
    Device& device = devices[random() % 2];
    const Act act = RandomAct(kHostileActs, random);
    const int frames = act == Act::Quit ? 0 : act == Act::Wait ? 200 : random() % 7;
    if (act == Act::Kill) {
      device.KillDuring({Act::SaveDirect, step, 4}, std::chrono::microseconds(random() % 1500));
    } else {
      order(device, {act, step, frames});
    }
  }
  order(devices[1], {Act::Crash});
  EXPECT_THAT(order(devices[0], {Act::Recover, 1000, 0}), testing::EndsWith("/1000")) << "the game cannot save any more";
  order(devices[0], {Act::Crash});
  return accepted;
}

void ExpectACoinForEachKey(const States& players) {
  for (const auto& [user, states] : players) {
    int64_t before = 0;
    for (const Json& state : states) {
      const int64_t coins = state["Currency"]["Coin"];
      ASSERT_GE(coins, std::exchange(before, coins));
      ASSERT_LE(coins, std::ssize(NotesIn(state))) << "coins from another document";
    }
  }
}

// Ten tests of twenty seeds, so that they run side by side.
class HostileHour : public testing::TestWithParam<int> {};

TEST_P(HostileHour, LosesNoAcceptedProgress) {
  const fs::path folder = MakeHourFolder();
  Device devices[] = {Device(folder / "a", LaunchPlayer), Device(folder / "b", LaunchPlayer)};
  for (int seed = GetParam(); seed < GetParam() + 20 && !HasFailure(); ++seed) {
    SCOPED_TRACE(fmt::format("seed {}", seed));
    RecordEveryState(folder / kCloudFile);
    std::set<std::string> accepted;
    ASSERT_NO_THROW(accepted = PlayHostileHour(seed, devices));
    const States players = StatesOf(folder / kCloudFile, "users");
    ExpectNothingLost(players, accepted);
    ExpectACoinForEachKey(players);
    fs::remove_all(folder);
  }
}
INSTANTIATE_TEST_SUITE_P(Seeds, HostileHour, testing::Range(0, 200, 20));

}  // namespace
}  // namespace hostile
