#include "town/buildings/TownLayout.h"

#include <stdexcept>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"

TownLayout TownLayout::Load() {
  const std::filesystem::path file = Engine::Options().contentFolder / "town.json";
  TownLayout layout = ReadJsonFile<TownLayout>(file);
  if (layout.places.empty()) throw std::runtime_error(file.string() + " names no places; delete the build folder and build the game again");
  return layout;
}
