#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// A team that a simulated player buys before anything is left to chance, by ids.
struct UnitCombo {
  std::vector<std::string> heroList, towerList, leaderList, bannerList, summonGemList, treasureList;
  std::string flag;

  FIELDS(heroList, towerList, leaderList, flag, bannerList, summonGemList, treasureList);
};

class SimulateUnitCombo : public Component {
 public:
  static inline Ref<SimulateUnitCombo> Instance;

  bool isActivate = false;
  int selectedCombo = 0;
  std::vector<UnitCombo> unitCombos{UnitCombo{}};

  // Null while it is off. Throws std::out_of_range when there is no such combo.
  static const UnitCombo* Preset() {
    return Instance && Instance->isActivate ? &Instance->unitCombos.at(Instance->selectedCombo) : nullptr;
  }

  void OnCreate() override { Instance = this; }

  FIELDS(isActivate, selectedCombo, unitCombos);
};
