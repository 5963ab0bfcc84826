#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/data/DateTime.h"
#include "engine/data/Json.h"

// So that a failed test shows what it has compared, and not its bytes.
template <NamedEnum E>
void PrintTo(const E& value, std::ostream* out) {
  *out << EnumName(value);
}
template <json_detail::Record T>
void PrintTo(const T& record, std::ostream* out) {
  *out << ToText(ToJson(record));
}
inline void PrintTo(DateTime time, std::ostream* out) { *out << time.ToText(); }

// A fresh headless engine with seed 7 and a data folder of its own. An error in the log that the test did not take fails it.
class EngineTest : public testing::Test {
 protected:
  EngineTest();
  ~EngineTest() override;

  // Ends the engine as a killed game would, and starts another on the same data folder unless `options` names one.
  void RestartEngine(EngineOptions options = {});

  // A parent for the test's objects.
  static Object& Root() { return Scenes::Survivors(); }
  // Removed when the test ends.
  const std::filesystem::path& TempFolder() const { return folder_; }

  // In ticks of real time, which at time scale 1 are frames.
  static void RunFrames(int count = 1);
  static void RunSeconds(float seconds);
  // Tells whether the condition came true in time.
  [[nodiscard]] static bool RunUntil(const std::function<bool()>& condition, float maxSeconds = 10);

  // What was logged since the last call.
  std::vector<std::string> TakeErrors() { return std::exchange(errors_, {}); }
  std::vector<std::string> TakeWarnings() { return std::exchange(warnings_, {}); }

 private:
  std::filesystem::path folder_;
  std::vector<std::string> errors_;
  std::vector<std::string> warnings_;
  Tracked listener_;
  std::optional<Engine> engine_;
};
