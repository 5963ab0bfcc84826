#pragma once

#include <cstdlib>

#include "app/scenes/GameStartControl.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "game/Game.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

// A data folder with a player whom the headless one has brought to wave 200, and whose bag is full. The career takes a while; with
// PLAYER=folder it is played once and kept there.
class LatePlayer {
 public:
  static constexpr int kWave = 200;

  LatePlayer() {
    const char* kept = std::getenv("PLAYER");
    if (!kept || !std::filesystem::exists(kept)) PlayCareer(kept ? kept : folder);
    if (kept) std::filesystem::copy(kept, folder, std::filesystem::copy_options::recursive);
  }
  LatePlayer(const LatePlayer&) = delete;
  ~LatePlayer() { std::filesystem::remove_all(folder); }

  const std::filesystem::path folder = MakeTempFolder();

 private:
  static void PlayCareer(const std::filesystem::path& place) {
    const Engine engine({.dataFolder = place, .seed = 7});
    SetIntroComplete(true);
    Game::Start();
    HeadlessPlayer().PlayUntil(kWave);
    InventoryItemSystem& bag = *InventoryItemSystem::Instance;
    while (!bag.IsMaxInventory()) bag.AddEquipment(EquipmentGenerate::GetRNGEquipment(ItemTier::D, ItemTier::S));
    bag.SaveAllItem();
    Engine::NotifyQuit();
  }
};
