#pragma once

#include <fmt/ranges.h>

#include <string>
#include <string_view>
#include <typeinfo>

template <class... Args>
class Event;

enum class LogLevel { Debug, Info, Warning, Error };

// The one stream of messages for developers. Main thread only; a worker hands its message over with Engine::Post.
class Log {
 public:
  template <class... Args>
  static void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Info, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Warning, fmt::format(format, std::forward<Args>(args)...));
  }
  // Something is wrong with the game or its content. Fails a test, a play and a headless run.
  template <class... Args>
  static void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Error, fmt::format(format, std::forward<Args>(args)...));
  }
  static void Write(LogLevel level, std::string_view text);

  // Raised for every line, printed or not.
  static Event<LogLevel, std::string_view>& Written();
  static int ErrorCount();

  // Lines below this level stay off the terminal.
  static inline LogLevel printFrom = LogLevel::Warning;
};

std::string TypeName(const std::type_info& type);

// Reports the exception that is being handled.
void ReportFailure(std::string_view what, const std::type_info* owner) noexcept;

// The net under every hook, handler and routine: an error in `action` is reported with its owner's name and stops nothing else.
// Tells whether the action came to its end.
template <class Action>
bool Guard(std::string_view what, const std::type_info* owner, Action&& action) noexcept {
  try {
    action();
    return true;
  } catch (...) {
    ReportFailure(what, owner);
    return false;
  }
}
