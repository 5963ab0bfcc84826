/*
 * Prints messages to stderr, passes them to listeners and turns caught exceptions into error
 * messages.
 */
#include "engine/core/Log.h"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>
#include <utility>

#include "engine/core/Event.h"

namespace {

int errorCount = 0;
bool notifying = false;

const char* Prefix(LogLevel level) { return level == LogLevel::Error ? "error: " : level == LogLevel::Warning ? "warning: " : ""; }

// A line may be wrapped in a colour, for the console in the game.
std::string_view WithoutColour(std::string_view text) {
  constexpr std::string_view kEnd = "</color>";
  if (!text.starts_with("<color=") || !text.ends_with(kEnd)) return text;
  text.remove_suffix(kEnd.size());
  // "<color=red>Hi</color>" gives "Hi". Without a '>', npos + 1 wraps to 0 and the rest is kept
  // from its start.
  return text.substr(text.find('>') + 1);
}

}  // namespace

void Log::Write(LogLevel level, std::string_view text) {
  // Errors count even when printFrom keeps them off the terminal.
  errorCount += level == LogLevel::Error;
  if (level >= printFrom) std::fputs(fmt::format("{}{}\n", Prefix(level), WithoutColour(text)).c_str(), stderr);

  // What a listener logs is printed but not passed round again.
  if (std::exchange(notifying, true)) return;
  Written().Raise(level, text);
  notifying = false;
}

Event<LogLevel, std::string_view>& Log::Written() {
  static Event<LogLevel, std::string_view> written;
  return written;
}

int Log::ErrorCount() { return errorCount; }

std::string TypeName(const std::type_info& type) {
  // The demangled name is allocated with malloc, hence std::free. On failure it is null and the
  // raw name is used.
  const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
  return name ? name.get() : type.name();
}

void ReportFailure(std::string_view what, const std::type_info* owner) noexcept {
  std::string reason = "an unknown error";
  try {
    // Rethrows the current exception to learn its type. With none being handled, this would end
    // the program.
    throw;
  } catch (const std::exception& error) {
    reason = error.what();
  } catch (...) {
  }
  Log::Error("{}{} failed: {}", what, owner ? " of " + TypeName(*owner) : "", reason);
}
