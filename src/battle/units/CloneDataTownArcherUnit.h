#pragma once

#include "battle/units/CloneBase.h"

class DataPlayerTownArcher;
class TownArcherSetSkin;

class CloneDataTownArcherUnit : public CloneBase {
 public:
  const DataPlayerTownArcher* dataPlayerTownArcher = nullptr;

  ::TownArcherSetSkin* TownArcherSetSkin() const;

  void OnPlayingPhase() override;
  void OnUpgradeUnit() override;

  UnitType GetUnitType() const override { return UnitType::TownArcher; }
  void Init(float level) override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;
};
