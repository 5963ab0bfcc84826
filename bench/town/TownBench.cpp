// What a full town adds to a frame of battle. The yardstick is the same wave for the same castle with an empty town. Both are measured in
// turns, so that a busy machine slows both; the run fails above 1.3 times.
#include <fmt/format.h>

#include <ctime>

#include "app/scenes/GameStartControl.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/core/Engine.h"
#include "game/Game.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingItemShop.h"

namespace {

constexpr int kRounds = 7, kFrames = 30 * Time::kFramesPerSecond, kSavingFrames = 5 * Time::kFramesPerSecond;
constexpr double kAllowed = 1.3;

void LoadVeteran(int minerLevel) {
  SetIntroComplete(true);
  Game::Start();
  while (!Game::IsReady()) Engine::Tick();
  FB_SaveData document = *SaveDataController::TemporarySave();
  document.CastleLevel = 91;
  document.ArcherLevel = document.Currency.Level = 30;
  document.Wave = 120;
  document.MinerLevel = minerLevel;
  document.Currency.Coin = 1'000'000'000;
  document.Currency.Crystal = document.Currency.SkillPoint = 1000;
  SaveDataController::SetTemporarySave(document);
  while (!Game::IsReady()) Engine::Tick();
}

void FillTown() {
  BuildingCollectControl& town = *BuildingCollectControl::Instance;
  for (int slot = 1; BuildingData* building : town.prefabBuildingList) {
    if (!building->IsActive()) town.AddBuildingToSlot(*building, slot++);
    if (auto* buffs = dynamic_cast<BuffBuilding*>(building)) {
      while (buffs->RandomLevelUp()) {
      }
    } else if (auto* shop = dynamic_cast<BuildingItemShop*>(building)) {
      for (const BuildingItemShop::Ware& ware : shop->Wares()) {
        shop->Purchase(ware.id);
        shop->Equip(ware.id);
      }
    } else if (auto* lab = dynamic_cast<ArcherLabPanelControl*>(building)) {
      lab->Purchase(*lab->arrowDataList.back());
      lab->EquipArrow(*lab->arrowDataList.back());
    }
  }
}

// In microseconds of the processor.
double FrameOfBattle(bool isTownFull) {
  const Engine engine({.seed = 7});
  LoadVeteran(isTownFull ? 30 : 0);
  if (isTownFull) FillTown();
  // Whatever has just been bought is still being saved, which a frame of battle doesn't do.
  for (int frame = 0; frame < kSavingFrames; ++frame) Engine::Tick();
  T_WaveControl::instance->StartBattle();
  const std::clock_t start = std::clock();
  for (int frame = 0; frame < kFrames; ++frame) {
    T_WaveControl::instance->playerCastle()->currentHealth = 1'000'000'000;
    Engine::Tick();
  }
  if (!GameState::IsPlaying()) Log::Error("the battle ended before it was measured");
  return 1e6 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC / kFrames;
}

}  // namespace

int main() {
  double empty = 1e9, full = 1e9;
  for (int round = 0; round < kRounds; ++round) {
    empty = std::min(empty, FrameOfBattle(false));
    full = std::min(full, FrameOfBattle(true));
    if (Log::ErrorCount() > 0) return 1;
  }
  fmt::print("a frame of battle: {:.1f} us with an empty town, {:.1f} us with a full one, {:.2f} times\n", empty, full, full / empty);
  return full > kAllowed * empty;
}
