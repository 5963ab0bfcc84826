/*
 * Gives each test its own engine and folder, collects what the engine logs as warnings and errors,
 * and moves time on by ticking by hand. Errors still in the list at the end fail the test.
 */
#include "support/EngineTest.h"

#include "definitions/DefinitionTypes.h"
#include "engine/data/Files.h"

EngineTest::EngineTest() : folder_(MakeTempFolder()) {
  // Listening begins before the engine exists, so what it logs while starting counts too.
  Log::Written().Add(&listener_, [this](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) errors_.emplace_back(text);
    if (level == LogLevel::Warning) warnings_.emplace_back(text);
  });
  RegisterDefinitionTypes();
  RestartEngine();
}

EngineTest::~EngineTest() {
  // The engine ends before the folder is removed and the errors are checked, so what it logs while
  // closing still counts.
  engine_.reset();
  std::filesystem::remove_all(folder_);
  EXPECT_THAT(errors_, testing::IsEmpty()) << "errors were logged";
}

void EngineTest::RestartEngine(EngineOptions options) {
  if (options.dataFolder.empty()) options.dataFolder = folder_ / "data";
  if (!options.seed) options.seed = 7;
  // emplace destroys the old engine before it makes the new one, so two never run at once.
  engine_.emplace(std::move(options));
}

void EngineTest::RunFrames(int count) {
  for (int i = 0; i < count; ++i) Engine::Tick();
}

void EngineTest::RunSeconds(float seconds) { RunFrames(static_cast<int>(std::lround(seconds * Time::kFramesPerSecond))); }

bool EngineTest::RunUntil(const std::function<bool()>& condition, float maxSeconds) {
  // The condition is asked before the clock, so one that comes true on the last tick still counts.
  for (const double end = Time::RealNow() + maxSeconds; !condition(); Engine::Tick())
    if (Time::RealNow() >= end) return false;
  return true;
}
