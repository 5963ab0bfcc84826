// What one save of a big document costs the main thread, from the request to the answer, beside the plainest way to do the same there:
// turning the document into text. The disk is the worker's business, so this counts processor time, not waiting.

#include <benchmark/benchmark.h>

#include "cloud/Cloud.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "support/BigSave.h"
#include "support/SmallGame.h"

namespace {

void Save(benchmark::State& state) {
  const Engine engine({.headless = false});
  SmallGame::Start();
  while (!SmallGame::IsReady()) Engine::Tick();
  cloud::Get().connection.WaitForAnswers();
  SaveDataController::SetTemporarySave(BigSave());
  while (!SaveDataController::IsRebuilt()) Engine::Tick();

  int64_t saves = 0;
  SaveDataManager::Instance->Saved.Add([&] { ++saves; });
  for (auto _ : state) {
    SaveDataManager::Instance->SaveAndWait();
  }
  if (saves != state.iterations()) state.SkipWithError("a save failed");
}
BENCHMARK(Save)->Iterations(500)->Unit(benchmark::kMicrosecond);

void PlainText(benchmark::State& state) {
  const Engine engine;
  const FB_SaveData save = BigSave();
  for (auto _ : state) benchmark::DoNotOptimize(ToText(EncodeSave(save)));
  state.counters["bytes"] = ToText(EncodeSave(save)).size();
}
BENCHMARK(PlainText)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
