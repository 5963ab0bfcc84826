#include "game/Launcher.h"

#include <cstdlib>

#include "app/scenes/GameStartControl.h"
#include "cloud/device/DeviceCloud.h"
#include "devtools/Tools.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/data/Files.h"
#include "engine/draw/Screen.h"
#include "engine/host/Window.h"
#include "engine/sound/SoundDevice.h"
#include "game/Game.h"
#include "game/GamePlayCommands.h"
#include "live/tutorial/NavigatorManager.h"

namespace {

// For a game whose window has gone but which is still saving. It takes a second.
constexpr std::chrono::seconds kTimeToQuit(5);

std::filesystem::path UserDataFolder() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::filesystem::path(data) / "keepward";
  if (const char* home = std::getenv("HOME"); home && *home) return std::filesystem::path(home) / ".local/share/keepward";
  throw std::runtime_error("there is no home folder to keep the player in; name a folder with --data");
}

// A game that is killed while it replaces a file leaves one.
void RemoveDrafts(const std::filesystem::path& folder) {
  std::error_code ignored;
  for (const auto& file : std::filesystem::directory_iterator(folder, ignored)) {
    if (file.path().extension() == ".draft") std::filesystem::remove(file, ignored);
  }
}

// One start of the game, with window and sound unless it is headless.
struct Session {
  explicit Session(const CommandLine& line) : engine(line.engine) {
    if (!line.cloud.empty()) cloud::Device(line.cloud, line.cloudAuthority);
    if (line.size) Screen::SetSize(*line.size);
    if (!line.engine.headless) {
      window.emplace("Keepward", line.size);
      sound.emplace();
    }
    Game::Start();
  }

  void Step() { window ? window->Step() : Engine::Tick(); }

  Engine engine;
  std::optional<Window> window;
  std::optional<SoundDevice> sound;
};

// A folder for a player who lasts as long as this does, however often the game starts.
struct FreshFolder {
  std::filesystem::path path = MakeTempFolder();
  ~FreshFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
};

int RunPlay(CommandLine line) {
  const FreshFolder fresh;
  if (line.engine.dataFolder.empty()) line.engine.dataFolder = fresh.path;
  std::optional<Session> session(line);
  Play play(line.pictures);
  play.tick = [&] { session->Step(); };
  AddGamePlayCommands(play);
  // As if the game had been killed and started again.
  play.AddCommand("restart", [&](Play&, const Play::Arguments&) {
    line.size = Screen::Size();
    session.emplace(line);
  });
  const std::optional<std::string> failure = play.RunFile(line.play);
  Engine::NotifyQuit();
  if (failure) fmt::print(stderr, "{}\n", *failure);
  return failure || Log::ErrorCount() > play.ExpectedErrorCount() ? EXIT_FAILURE : EXIT_SUCCESS;
}

int RunHeadless(const CommandLine& line) {
  const Session session(line);
  SetIntroComplete(true);
  Guard("the headless game", nullptr, [&] { PlayWaves(line.waves); });
  Engine::NotifyQuit();
  return Log::ErrorCount() > 0 ? EXIT_FAILURE : EXIT_SUCCESS;
}

}  // namespace

int Launch(CommandLine line) {
  if (line.verbose) Log::printFrom = LogLevel::Debug;
  if (line.tool == "list") {
    fmt::print("{}", Tools::List());
    return EXIT_SUCCESS;
  }
  const Tool* tool = line.tool.empty() ? nullptr : &Tools::Named(line.tool);
  if (!line.engine.headless && !Window::HasDisplay()) {
    fmt::print("There is no display, so the game runs without a window.\n");
    line.engine.headless = true;
  }
  std::filesystem::path& folder = line.engine.dataFolder;
  if (tool && (line.engine.headless || !line.play.empty())) throw UsageError("without a window, a play opens a tool by the word \"tool\"");
  if (tool && folder.empty()) folder = MakeTempFolder();
  if (tool) fmt::print("The tool's files are in {}\n", folder.string());
  if (folder.empty() && line.play.empty() && !line.engine.headless) folder = UserDataFolder();

  // Two games on one folder would be one device to the cloud, and overwrite each other's progress unnoticed.
  std::optional<FileLock> lock;
  if (!folder.empty() && lock.emplace(folder / "lock", kTimeToQuit).IsRefused())
    throw std::runtime_error(fmt::format("the game is already running with the player in {}", folder.string()));
  if (lock) RemoveDrafts(folder);

  NavigatorManager::isDisableNav = false;
  if (!line.play.empty()) return RunPlay(std::move(line));
  if (line.engine.headless) return RunHeadless(line);
  Session session(line);
  if (tool) Tools::Open(*tool);
  session.window->Run();
  return EXIT_SUCCESS;
}
