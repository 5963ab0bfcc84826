#pragma once

#include "battle/units/CloneBase.h"

class DataPlayerTower;

class CloneDataTowerUnit : public CloneBase {
 public:
  const DataPlayerTower* dataPlayerTower = nullptr;

  void OnStart() override;
  void OnPreparePhase() override { ReInit(); }
  void OnPlayingPhase() override { ReInit(); }

  UnitType GetUnitType() const override { return UnitType::Tower; }
  void Init(float level) override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;

 private:
  void PlaceMuzzle();
  void ReInit();
};
