#pragma once

#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/castle/StatsCastleController.h"

// In the arena all castles are alike, whatever their owners have built.
class PVPStatsCastleController : public StatsCastleController {
 public:
  static constexpr float PVP_CASTLE_MAX_HEALTH = 6000;
  static constexpr float CASTLE_DEFEND_BASE = 50;

 protected:
  float BaseDefense() const override { return CASTLE_DEFEND_BASE; }
  Stats2Chanel BaseHealth() const override { return {PVP_CASTLE_MAX_HEALTH, 0}; }
};

// A side's life: the blow that takes the last of it ends the battle.
class PVPCastleUnit : public CastleUnit {
 public:
  void OnCreate() override;
  void UpdateUIHealthBar() override;

 protected:
  void OnBlowSurvived(int damage) override;
};

class PVPCloneCastle : public CloneDataCastle {
 public:
  // It does not follow the player's document.
  void OnCreate() override {}
};

// It crumbles when that castle falls.
void AddPVPCastlePicture(Object& parent, CastleUnit& castle);
// With its picture, on its side of the field.
PVPCloneCastle& AddPVPCastle(Object& parent, UnitTag side);
