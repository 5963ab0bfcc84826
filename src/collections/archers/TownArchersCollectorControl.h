#pragma once

#include <vector>

#include "collections/castle/CastleLayout.h"
#include "collections/castle/CoinUpgradeControl.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "skills/abilities/ModifyTownArcherArrow.h"

class CloneDataTownArcherUnit;
class DataPlayerTownArcher;
class TownArcherSkinController;

// The town archers on the castle's galleries. They are all alike and share one level, which also says how many of them there are: one
// more with each level, until the galleries are full.
class TownArchersCollectorControl : public CoinUpgradeControl {
 public:
  static inline Ref<TownArchersCollectorControl> Instance;

  const DataPlayerTownArcher* dataPlayerTownArcher = nullptr;
  std::vector<CastlePlace> archerPositions;
  std::vector<Ref<CloneDataTownArcherUnit>> townArcherList;
  Ref<TownArcherSkinController> skinController;
  TownArcherModArrow modArrow = TownArcherModArrow::None;
  bool isDisable = false;  // their arrows cannot be changed

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::TownArcher; }
  int TownArcherLevel() const { return Level(); }
  int GetTotalPower() const;
  // What the last archer wears.
  const std::string& GetCurrentSkin() const;

  // For the archer lab: the arrows of the archers who stand there now.
  void ModArrowTownArcher(const ModifyTownArcherArrow::Arrow& arrow);
  void ResetModArrowTownArcher() { ModArrowTownArcher({}); }

  // Stops their shooting until the next battle.
  void DisableTownArcher();

  FIELDS(isDisable, modArrow);
  ACTIONS(DisableTownArcher);

 protected:
  int& StoredLevel(FB_SaveData& document) const override { return document.ArcherLevel; }
  void ApplyLevel(bool isInit) override;
  void ReportLevelUp(int amount) override;

 private:
  void AddArcher();
  void RemoveArcher();
};
