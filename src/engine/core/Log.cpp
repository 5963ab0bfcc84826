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

}  // namespace

void Log::Write(LogLevel level, std::string_view text) {
  errorCount += level == LogLevel::Error;
  if (level >= printFrom) std::fprintf(stderr, "%s%.*s\n", Prefix(level), static_cast<int>(text.size()), text.data());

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
  const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
  return name ? name.get() : type.name();
}

void ReportFailure(std::string_view what, const std::type_info* owner) noexcept {
  std::string reason = "an unknown error";
  try {
    throw;
  } catch (const std::exception& error) {
    reason = error.what();
  } catch (...) {
  }
  Log::Error("{}{} failed: {}", what, owner ? " of " + TypeName(*owner) : "", reason);
}
