#include "collections/castle/CastleLayout.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"

CastleLayout CastleLayout::Load() {
  const std::filesystem::path file = Engine::Options().contentFolder / "castle.json";
  CastleLayout layout = ReadJsonFile<CastleLayout>(file);
  if (layout.places.empty()) throw std::runtime_error(file.string() + " names no places; delete the build folder and build the game again");
  return layout;
}

std::vector<CastlePlace> CastleLayout::PlacesOf(std::string_view kind) const {
  std::vector<CastlePlace> found;
  std::ranges::copy_if(places, std::back_inserter(found), [&](const CastlePlace& place) { return place.kind == kind; });
  std::ranges::sort(found, {}, &CastlePlace::index);
  return found;
}
