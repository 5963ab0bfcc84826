// What the definitions cost: loading them, against merely parsing the same files, and the questions that a battle asks all the time,
// against a bare hash map and a bare generator.
#include <benchmark/benchmark.h>

#include "definitions/DefinitionCheck.h"
#include "definitions/DefinitionTypes.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "engine/data/Json.h"
#include "engine/math/Random.h"

namespace {

void ParseFiles(benchmark::State& state) {
  const Engine engine;
  for (auto _ : state) {
    for (const char* folder : {"_DataScriptable", "_ItemData"}) {
      for (const auto& entry : std::filesystem::recursive_directory_iterator(Engine::Options().assetFolder / folder)) {
        if (entry.is_regular_file()) benchmark::DoNotOptimize(ReadJsonFile(entry.path()));
      }
    }
  }
}

// All that the game does with its definitions at the start.
void LoadAndCheckAllStores(benchmark::State& state) {
  RegisterDefinitionTypes();
  for (auto _ : state) {
    const Engine engine;
    CheckDefinitions();
  }
  if (Log::ErrorCount() > 0) state.SkipWithError("the definitions have mistakes");
}

std::vector<std::string> HeroIDs() {
  RegisterDefinitionTypes();
  std::vector<std::string> ids;
  for (const DataPlayerHero* hero : ReadDataAllHeroStore::Instance().ArrayData()) ids.push_back(hero->unitID);
  return ids;
}

void FindInBareMap(benchmark::State& state) {
  const Engine engine;
  const std::vector<std::string> ids = HeroIDs();
  std::unordered_map<std::string, int> map;
  for (const std::string& id : ids) map[id] = 1;
  for (size_t i = 0; auto _ : state) benchmark::DoNotOptimize(map.find(ids[i++ % ids.size()]));
}

void FindInStore(benchmark::State& state) {
  const Engine engine;
  const std::vector<std::string> ids = HeroIDs();
  for (size_t i = 0; auto _ : state) benchmark::DoNotOptimize(ReadDataAllHeroStore::Instance().Find(ids[i++ % ids.size()]));
}

// The longest table, and a wave that only its last piece holds.
void TuneByTable(benchmark::State& state) {
  const Engine engine;
  RegisterDefinitionTypes();
  float wave = 300;
  for (auto _ : state) {
    benchmark::DoNotOptimize(wave);
    benchmark::DoNotOptimize(FormulaRange::Tune(&FormulaRange::USE_FOR_POWER_WAVE_ENEMIES_00, 100, wave));
  }
}

void RollBareGenerator(benchmark::State& state) {
  Random random;
  for (auto _ : state) benchmark::DoNotOptimize(random.Value() < 0.05f);
}

void RollCritical(benchmark::State& state) {
  const Engine engine;
  for (auto _ : state) benchmark::DoNotOptimize(FormulaCalculate::IsCritical(5));
}

BENCHMARK(ParseFiles)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadAndCheckAllStores)->Unit(benchmark::kMillisecond);
BENCHMARK(FindInBareMap);
BENCHMARK(FindInStore);
BENCHMARK(TuneByTable);
BENCHMARK(RollBareGenerator);
BENCHMARK(RollCritical);

}  // namespace

BENCHMARK_MAIN();
