#include "collections/castle/CastleLayout.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"

CastleLayout CastleLayout::Load() { return ReadJsonFile<CastleLayout>(Engine::Options().contentFolder / "castle.json"); }

std::vector<CastlePlace> CastleLayout::PlacesOf(std::string_view kind) const {
  std::vector<CastlePlace> found;
  std::ranges::copy_if(places, std::back_inserter(found), [&](const CastlePlace& place) { return place.kind == kind; });
  std::ranges::sort(found, {}, &CastlePlace::index);
  return found;
}
