#include <fmt/format.h>

#include "game/Launcher.h"

int main(int argc, char** argv) {
  try {
    const CommandLine line = CommandLine::Parse({argv + 1, argv + argc});
    if (!line.help) return Launch(line);
    fmt::print("{}", CommandLine::Usage());
    return 0;
  } catch (const UsageError& error) {
    fmt::print(stderr, "keepward: {}\n\n{}", error.what(), CommandLine::Usage());
    return 2;
  } catch (const std::exception& error) {
    fmt::print(stderr, "keepward: {}\n", error.what());
    return 1;
  }
}
