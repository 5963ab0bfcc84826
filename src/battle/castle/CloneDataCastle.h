#pragma once

#include "battle/units/CloneBase.h"
#include "player/saving/IFetchData.h"

class CastleUnit;

// A castle as a fighter. It has no definition; the player's sets itself up at the saved level when the document arrives.
class CloneDataCastle : public CloneBase, public IFetchData {
 public:
  void OnCreate() override;
  void OnClodDataLoaded() override;
  void OnPlayingPhase() override;
  void OnUpgradeUnit() override;

  // The level in the player's document; at least 1.
  static float myLevel();
  static void SetMyLevel(float level);

  CastleUnit& castleUnit() const;

  UnitType GetUnitType() const override { return UnitType::Castle; }
  void Init(float level) override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;
};
