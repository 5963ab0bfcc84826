#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/SpriteRenderer.h"

class WorldMapLandData;

// A land on the map: its island, its name, and a flag once it is won.
class UIBTNLandWorldMap : public Component {
 public:
  const WorldMapLandData& mapLandData;
  Ref<SpriteRenderer> plate;
  Ref<Object> flag, swords;
  // The way on to the next land, which turns golden when this one is won.
  std::vector<Ref<SpriteRenderer>> steppingStones;

  explicit UIBTNLandWorldMap(const WorldMapLandData& land) : mapLandData(land) {}

  void Init();
  // Glides there and opens its details.
  void Visit() const;
};

// The islands in their sea. From near each land can be tapped; from far they gather into zones, and a tap leads closer.
class WorldMapController : public Component {
 public:
  static inline Ref<WorldMapController> Instance;

  std::vector<Ref<UIBTNLandWorldMap>> spotsOnMap;
  // The two layers of names and tappable areas.
  Ref<Object> land, zone;

  void OnCreate() override;

  // False if the map does not show that land.
  bool ShortcutSnapPoint(const WorldMapLandData& wanted) const;
  void ZoneCheck(float zoom);

 private:
  void InitLand();
};

WorldMapController& AddWorldMapLands(Object& root);
