#pragma once

#include <vector>

#include "collections/castle/CastleLayout.h"
#include "collections/castle/CoinUpgradeControl.h"

class CloneDataTownArcherUnit;
class DataPlayerTownArcher;

// The town archers on the castle's galleries. They are all alike and share one level, which also says how many of them there are: one
// more with each level, until the galleries are full.
class TownArchersCollectorControl : public CoinUpgradeControl {
 public:
  static inline Ref<TownArchersCollectorControl> Instance;

  const DataPlayerTownArcher* dataPlayerTownArcher = nullptr;
  std::vector<CastlePlace> archerPositions;
  std::vector<Ref<CloneDataTownArcherUnit>> townArcherList;

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::TownArcher; }
  int TownArcherLevel() const { return Level(); }
  int GetTotalPower() const;

  // Stops their shooting until the next battle.
  void DisableTownArcher();

 protected:
  int& StoredLevel(FB_SaveData& document) const override { return document.ArcherLevel; }
  void ApplyLevel(bool isInit) override;
  void ReportLevelUp(int amount) override;

 private:
  void AddArcher();
  void RemoveArcher();
};
