// To hunt, raise the number of games and their length, and start the program itself, which has no time limit:
//
//   MONKEY_SEED=100 MONKEY_GAMES=20 MONKEY_STEPS=10000 build/tests/game_tests --gtest_filter='*Monkey*'

#include "Facts.h"
#include "Monkey.h"

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "app/settings/SettingControl.h"
#include "battle/phases/GamePlayTimeController.h"
#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "engine/host/Picture.h"
#include "game/Game.h"
#include "live/Uninvited.h"
#include "live/tutorial/NavigatorManager.h"
#include "support/Environment.h"
#include "support/GameTest.h"
#include "support/LateGame.h"

namespace {

namespace fs = std::filesystem;

// One case of the test below. The name becomes part of the test's name and of the picture's file
// name, so it may hold just letters, digits and underscores. MONKEY_STEPS overrides the steps.
struct Start {
  const char* name;
  // Without it, the monkey comes to the title on a new device.
  void (*grow)();
  bool hasTutorial;
  bool usesCheats;
  int steps;
};

// GoogleTest finds this by the argument's type, and PrintToStringParamName makes the test's name
// from it.
void PrintTo(const Start& start, std::ostream* out) { *out << start.name; }

// Ends with a save and a pause, since the test copies the data folder and would lose what is not
// yet written.
void GrowYoungGame() { PlayOrThrow("career 19\nsave\nwait 1"); }

// The master of a guild.
void GrowOldGame() {
  // The guild must be left before another can be founded, and the script waits for the word
  // "Master" before it saves.
  GrowLateGame();
  PlayOrThrow(
      "wave 2000\ncoins 1000000000\nquiet\ntap Guild\ntap Leave\ntap Yes\ntap Create\ntap \"Create guild\"\nwait for Master\nsave\nwait 1");
}

const Start kStarts[] = {
    {"NewPlayer", nullptr, true, false, 1000},
    {"YoungGame", GrowYoungGame, true, false, 1000},
    {"LateGame", GrowLateGame, false, false, 3000},
    {"Tester", GrowOldGame, false, true, 1500},
};

// Throws instead of using an expectation, so that the test's catch adds the seed, the trail and a
// picture.
void RequireTheSame(const std::string& what, const Json& before, const Json& after) {
  if (const std::string difference = Difference(before, after); !difference.empty())
    throw std::runtime_error(fmt::format("a restart has changed the {}:{}", what, difference));
}

// Whatever the monkey has made of the player comes back from the cloud as it was, and stands and fights as before.
void RequireTheSameAfterARestart(Monkey& monkey) {
  PlayOrThrow("enter\nwait 3\nquiet");
  // Braces run from left to right: the facts at rest, then the battle, then the document. The
  // document therefore already holds the results of that battle, and after the restart it has to
  // be compared before a second one is fought.
  const Json castle{Facts(), FactsOfABattle()}, saved = SaveAndReadBack();
  // No hours pass, so nothing that depends on the clock should differ.
  monkey.Restart(0);
  PlayOrThrow("enter\nwait 3");
  RequireTheSame("document", saved, SaveAndReadBack());
  PlayOrThrow("quiet");
  RequireTheSame("castle", castle, {Facts(), FactsOfABattle()});
}

class MonkeyTest : public GameTest, public testing::WithParamInterface<Start> {};

// Grows a player once, keeps a copy of the data folder, and lets one monkey per seed loose on a
// fresh copy. A failure is reported and the next seed still plays.
TEST_P(MonkeyTest, FindsNoErrorAndNoScreenWithoutAWayOut) {
  const Start& start = GetParam();
  const fs::path data = Engine::Options().dataFolder, kept = TempFolder() / "kept";
  if (start.grow) start.grow();
  const DateTime grownAt = DateTime::UtcNow();
  // The engine moves to another folder before the first is copied, so it does not write there
  // meanwhile. A new player has nothing to copy.
  RestartEngine({.dataFolder = kept});
  if (start.grow) fs::copy(data, kept, fs::copy_options::recursive);

  std::map<std::string, bool> windows;
  const int firstSeed = NumberFromEnvironment("MONKEY_SEED", 1);
  for (int seed = firstSeed; seed < firstSeed + NumberFromEnvironment("MONKEY_GAMES", 1); ++seed) {
    // Also serves as the monkey's restart, so these settings are made again on each new engine,
    // before the game starts.
    const auto launch = [&] {
      RestartEngine({.seed = seed});
      NavigatorManager::isDisableNav = !start.hasTutorial;
      Uninvited::areWelcome = true;
      Game::Start();
    };
    // The engine leaves the data folder before it is wiped and filled from the kept copy;
    // otherwise one seed's game would leak into the next.
    RestartEngine({.dataFolder = TempFolder() / "between"});
    fs::remove_all(data);
    fs::copy(kept, data, fs::copy_options::recursive);
    launch();
    // Sets the clock back to when the player was grown, so a seed meets the same hour however long
    // the earlier games took.
    DateTime::ShiftVirtualClock(grownAt - DateTime::UtcNow());

    Monkey monkey(seed, launch);
    // The tester may use the cheats except the one that logs errors on purpose; the others keep
    // away from all cheats.
    monkey.shunned = {start.usesCheats ? "Error test" : "Cheats"};
    try {
      monkey.Romp(NumberFromEnvironment("MONKEY_STEPS", start.steps));
      // A cheat may put heroes on the castle whom the player does not own.
      if (!start.usesCheats) RequireTheSameAfterARestart(monkey);
    } catch (const std::runtime_error& failure) {
      // For seed 7 this may be pictures/monkey/LateGame-7.png. It is taken before the next round
      // replaces the engine.
      const fs::path picture = Engine::Options().contentFolder.parent_path() / fmt::format("pictures/monkey/{}-{}.png", start.name, seed);
      SavePicture(picture);
      ADD_FAILURE() << fmt::format("MONKEY_SEED={}: {}\n{}\n{}", seed, failure.what(), monkey.Trail(), picture.string());
    }
    for (const auto& [window, wasOpen] : monkey.Windows()) windows[window] |= wasOpen;
  }

  // A window counts as missed if no seed has opened it. This is printed for information and does
  // not fail the test.
  std::vector<std::string> missed;
  for (const auto& [window, wasOpen] : windows)
    if (!wasOpen) missed.push_back(window);
  fmt::print("Of {} windows it never opened {}: {}\n", windows.size(), missed.size(), fmt::join(missed, ", "));
}
INSTANTIATE_TEST_SUITE_P(Games, MonkeyTest, testing::ValuesIn(kStarts), testing::PrintToStringParamName());

// --- The monkey's own eyes

struct Trap : UIPanelBase {
  // Does nothing, so the window stays open whoever asks it to close.
  void ClosePanel() override {}
};

auto FailsWith(const char* words) { return testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(words)); }

using PlantedForTheMonkey = GameTest;

// Proves that an exception in a button's action ends the romp with its message.
TEST_F(PlantedForTheMonkey, AButtonThatFailsIsFound) {
  const auto plant = [] {
    if (!UIPanelController::Instance) return;
    Theme::AddButton(UIPanelController::Instance->settingPanel->MyPanel(), "Planted", Tone::Coral, {50, 520, 200, 60}).SetBTNAction([] {
      throw std::runtime_error("a loose stone");
    });
  };
  const auto launch = [&] {
    RestartEngine();
    Game::Start();
    // Planting on each loaded scene puts the button back after a change of scene, and the monkey's
    // restart registers this anew. Scenes without a panel controller are passed over.
    Scenes::Loaded().Add([&](const std::string&) { plant(); });
  };
  launch();
  Monkey monkey(1, launch);
  monkey.shunned = {"Cheats"};
  // 5000 steps are the upper limit; the romp ends at the first tap on the planted button.
  EXPECT_THAT([&] { monkey.Romp(5000); }, FailsWith("a loose stone"));
  TakeErrors();
}

// A window that won't close, a shade over everything and a stopped clock must each make GoHome
// give up.
TEST_F(PlantedForTheMonkey, DeadEndsAreFound) {
  void (*const deadEnds[])() = {
      [] { Theme::AddWindow<Trap>(*UIPanelController::Instance->settingPanel->object().Parent(), "Trap", {600, 400}).panel.OpenPanel(); },
      [] { Theme::AddShade(*UIPanelController::Instance->settingPanel->object().Parent()); },
      GamePlayTimeController::GamePause,
  };
  for (const auto& plant : deadEnds) {
    RestartGame();
    RunSeconds(2);
    // No restart is given, as none is expected; calling it would throw another type of exception,
    // which FailsWith does not accept.
    Monkey monkey(1, {});
    // Getting home once before planting shows that the way was open, so the later failure is owed
    // to the dead end.
    monkey.GoHome();
    plant();
    EXPECT_THAT([&] { monkey.GoHome(); }, FailsWith("no way out")) << monkey.Trail();
  }
}

}  // namespace
