#include <fmt/format.h>

#include <csignal>

#include "game/Launcher.h"

int main(int argc, char** argv) {
  // A file that may not grow, or a server that has gone, is a failed write and no reason to die.
  std::signal(SIGXFSZ, SIG_IGN);
  std::signal(SIGPIPE, SIG_IGN);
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
