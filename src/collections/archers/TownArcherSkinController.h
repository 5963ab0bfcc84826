#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "definitions/units/DataPlayerTownArcher.h"
#include "engine/core/Component.h"

class TownArchersCollectorControl;

// The town archers' wardrobe. Every twenty levels bring a new skin, which spreads along the wall at one archer a level; the archer shop
// sells others.
class TownArcherSkinController : public Component {
 public:
  static constexpr int CAP = 200;   // the last level that changes a skin
  static constexpr int RANGE = 20;  // levels for each skin

  using SkinTownArcher = ::SkinTownArcher;

  std::vector<std::string> skins;  // by level, never empty
  std::vector<SkinTownArcher> skinsData;
  Ref<TownArchersCollectorControl> archers;

  // Dresses all archers anew for a level that may be lower than before.
  void Init(int levelCurrent);
  // An archer whom the newest skin has not reached yet wears the one before.
  void LevelUp(int levelCurrent);

  // The newest level skin that the archers have reached.
  const std::string& GetNormalSkin() const;
  const std::vector<SkinTownArcher>& GetDataSkins() const { return skinsData; }

 private:
  int SkinIndexAt(int level) const;

  bool isCap_ = false;
};

// With the skins of the archers' definition.
TownArcherSkinController& AddSkinController(TownArchersCollectorControl& archers);
