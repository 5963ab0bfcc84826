#pragma once

#include <span>
#include <string>
#include <string_view>

class Inspector;
class Object;
class Play;

// What `--tool NAME` starts, once the game has signed in and stands before the castle.
struct Tool {
  enum class Stage { MainScene, OwnScene };

  std::string_view name;
  std::string_view summary;
  Stage stage;
  // Puts its components below `root` and shows them in the inspector.
  void (*build)(Object& root, Inspector& inspector);
};

namespace Tools {

std::span<const Tool> All();
// Throws std::invalid_argument for a name that is no tool's.
const Tool& Named(std::string_view name);
// A line for each.
std::string List();

// Waits for the game to be ready. Throws in a production build.
void Open(const Tool& tool);
bool IsOpen();

}  // namespace Tools

//   tool NAME                  enters the game, and opens the tool
//   set Component.field TEXT
//   press Component.Action
//   check Component.field TEXT [within SECONDS]     until the field has this in it
void AddToolPlayCommands(Play& play);
