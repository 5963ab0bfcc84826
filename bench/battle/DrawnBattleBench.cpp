// A late wave before a full castle, played and drawn at 1920 x 1080 with everything on; `fps` is what a player would get. The yardstick is
// the least that any picture costs: covering the screen once from a bare SDL loop. With PICTURE=file.png it also shows what was measured.
#include <benchmark/benchmark.h>

#include "app/scenes/GameStartControl.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/FinishPicture.h"
#include "engine/core/Engine.h"
#include "engine/draw/Screen.h"
#include "engine/host/Picture.h"
#include "game/Game.h"
#include "player/units/MyPurchasedController.h"
#include "skills/casting/AutoActiveSkillController.h"

namespace {

// BareSdl and Battle end each picture with the same FinishPicture and report through the same
// Report, so their fps can be set side by side. Battle starts the whole game, raises castle and
// archers, mans the heroes' and towers' places, jumps to the wave and lets it run undrawn for 40
// seconds of game time. After that it times each tick together with its drawing. The errors are
// looked at once the loop is over.
constexpr int kWave = 128, kCastleLevel = 45, kArcherLevel = 40;
constexpr int kWarmUpTicks = 40 * Time::kFramesPerSecond, kMeasuredTicks = 5 * Time::kFramesPerSecond;

// The library multiplies the 1 by the iterations and divides by the time, which is real time
// thanks to UseRealTime below: 300 pictures in 2 seconds give 150.
void Report(benchmark::State& state) { state.counters["fps"] = benchmark::Counter(1, benchmark::Counter::kIsIterationInvariantRate); }

// Gives every open place of the row a family of its own, as long as there are any.
void Man(TierUnitCollector& row, const auto& units) {
  for (const DataUnitTier* unit : units) {
    const auto free = std::ranges::find_if(row.slots, [](const auto& slot) { return slot->button->IsUnlocked() && !slot->IsUse(); });
    // A unit that is passed over leaves the place free for the next one. The test for the end must
    // stay first, as free is dereferenced below.
    if (free == row.slots.end() || unit->GetParentPromote() || row.CheckFamilyDeployed(*unit)) continue;
    MyPurchasedController::Instance->PurchasedUnit(*unit, 0);
    row.Equip(*unit, (*free)->sort);
  }
}

void Tick() {
  T_WaveControl::instance->playerCastle()->Init();
  Engine::Tick();
}

void BareSdl(benchmark::State& state) {
  const Engine engine;
  SDL_Renderer* renderer = Renderer::ForPictures().Native();
  const Sdl<SDL_Surface> pixels(SDL_CreateRGBSurfaceWithFormat(0, 960, 540, 32, SDL_PIXELFORMAT_ARGB8888));
  // Uploaded once, outside the loop. Without rectangles the copy stretches these 960 x 540 pixels
  // over the whole target.
  const Sdl<SDL_Texture> texture(SDL_CreateTextureFromSurface(renderer, pixels.get()));
  for (auto _ : state) {
    SDL_RenderCopy(renderer, texture.get(), nullptr, nullptr);
    FinishPicture();
  }
  Report(state);
}

void Battle(benchmark::State& state) {
  const Engine engine({.seed = 7});
  SetIntroComplete(true);
  Game::Start();
  HeadlessPlayer::WaitUntilReady();
  UINewUnlockPanel::Instance->isDisable = true;
  CastleUpgradeControl::Instance->JustLevelUp(kCastleLevel - 1);
  TownArchersCollectorControl::Instance->JustLevelUp(kArcherLevel - 1);
  Man(*HeroCollectorControl::Instance, ReadDataAllHeroStore::Instance().ArrayData());
  Man(*TowerCollectorControl::Instance, ReadDataAllTowerStore::Instance().ArrayData());
  AutoActiveSkillController::Instance->SetAutoATKByBTN(true);

  Screen::SetWatched(true);
  Renderer& renderer = Renderer::ForPictures();
  T_WaveControl::instance->SkipWaveSimulate(kWave);
  T_WaveControl::instance->StartBattle();
  for (int tick = 0; tick < kWarmUpTicks; ++tick) Tick();
  // One untimed picture, so that what is prepared at the first drawing stays out of the
  // measurement.
  DrawPicture(renderer);
  for (auto _ : state) {
    Tick();
    DrawPicture(renderer);
    FinishPicture();
  }
  Report(state);
  // Counted once after the last tick, so it is no average.
  state.counters["enemies"] = static_cast<double>(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).size());
  if (const char* file = std::getenv("PICTURE")) SavePicture(file);
  // Had the battle ended early, the remaining iterations would have timed something other than a
  // fight.
  if (Log::ErrorCount() > 0 || !GameState::IsPlaying()) state.SkipWithError("the battle logged errors or ended early");
}

BENCHMARK(BareSdl)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
// The fixed count makes every run cover the same 5 seconds of game time. Otherwise the library
// would choose it by the machine's speed.
BENCHMARK(Battle)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->Iterations(kMeasuredTicks);

}  // namespace

BENCHMARK_MAIN();
