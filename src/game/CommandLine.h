#pragma once

#include <span>
#include <stdexcept>

#include "engine/core/Engine.h"
#include "engine/math/Vec2.h"

struct UsageError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// What the program was asked to do.
struct CommandLine {
  // A game with a window keeps its player in the user's data folder unless told otherwise; any other run starts with a fresh one.
  EngineOptions engine{.headless = false};
  std::string cloud;  // A file or an address.
  std::filesystem::path cloudAuthority;
  std::filesystem::path play;
  std::filesystem::path pictures;
  std::string tool;
  std::optional<Vec2> size;
  // How many the headless player is to win.
  int waves = 3;
  bool verbose = false;
  bool help = false;

  // Without the program's name. Throws a UsageError.
  static CommandLine Parse(std::span<const char* const> arguments);
  static std::string_view Usage();
};
