// What a full bag costs the main thread: opening its window, and saving its document. The yardsticks are as many bare pictures, and
// turning the document into text.

#include <benchmark/benchmark.h>

#include "app/panels/UIPanelController.h"
#include "engine/data/Json.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataManager.h"
#include "support/GameTest.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/screens/UIInventoryPanel.h"

namespace {

// Supplies the benchmarks with a running game whose bag is filled with random equipment up to its
// limit. Each benchmark builds its own before the timed loop, so the filling is not measured, and
// then reaches the window, the bag and the save through the game's global instances.
class GameWithFullBag : public GameTest {
 public:
  GameWithFullBag() {
    while (!InventoryItemSystem::Instance->IsMaxInventory())
      InventoryItemSystem::Instance->AddEquipment(EquipmentGenerate::GetRNGEquipment(ItemTier::D, ItemTier::S));
  }
  // GoogleTest demands a body before the class can be created; the benchmarks use only the set-up.
  void TestBody() override {}
};

// With the frame that follows, and the clearing up afterwards.
void OpenAndClose(benchmark::State& state) {
  const GameWithFullBag game;
  UIInventoryPanel& bag = *UIPanelController::Instance->inventoryPanel;
  for (auto _ : state) {
    bag.OpenPanel();
    Engine::Tick();
    bag.ClosePanel();
    Engine::Tick();
  }
}
BENCHMARK(OpenAndClose)->Iterations(50)->Unit(benchmark::kMillisecond);

void BarePictures(benchmark::State& state) {
  const GameWithFullBag game;
  // The pictures go under the same parent as the bag's window.
  Object& canvas = *UIPanelController::Instance->inventoryPanel->object().Parent();
  for (auto _ : state) {
    Object& grid = AddGrid(canvas, "Pictures", Box::Fill());
    for (int i = 0; i < InventoryItemSystem::MAX_INVENTORY; ++i) AddImage(grid, "items/bow", {0, 0, 140, 140});
    Engine::Tick();
    // Removal and a second tick match the closing in OpenAndClose, so both benchmarks pay for two
    // ticks a round.
    grid.Destroy();
    Engine::Tick();
  }
}
BENCHMARK(BarePictures)->Iterations(50)->Unit(benchmark::kMillisecond);

void Save(benchmark::State& state) {
  const GameWithFullBag game;
  int64_t saves = 0;
  // Added after the set-up, to count the saves of the loop.
  SaveDataManager::Instance->Saved.Add([&] { ++saves; });
  for (auto _ : state) {
    InventoryItemSystem::Instance->SaveAllItem();
    SaveDataManager::Instance->SaveAndWait();
  }
  // The counts must agree exactly: 200 rounds need 200 saves reported.
  if (saves != state.iterations()) state.SkipWithError("a save failed");
}
BENCHMARK(Save)->Iterations(200)->Unit(benchmark::kMillisecond);

void PlainText(benchmark::State& state) {
  const GameWithFullBag game;
  // Encodes anew each round; DoNotOptimize keeps the unused text from being optimized away.
  for (auto _ : state) benchmark::DoNotOptimize(ToText(EncodeSave(*SaveDataController::TemporarySave())));
}
BENCHMARK(PlainText)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
