#pragma once

#include "definitions/types/Enums.h"
#include "engine/data/Fields.h"

// When a bot may cast. Every demand that is switched on must be met; the castle and the mana are always the player's.
struct DataTypeBot {
  bool isHPCastleOver = false;
  float overPercentHP = 0;
  bool isHPCastleLower = false;
  float lowerPercentHP = 0;
  bool isMPOver = false;
  float overPercentMP = 0;
  bool isMPLower = false;
  float lowerPercentMP = 0;
  bool isNearCastle = false;
  float range = 0;

  // Of these three, only one is asked each time. It is drawn by weight.
  bool isEliteTarget = false;
  float eliteWeight = 0;
  bool isBossTarget = false;
  float bossWeight = 0;
  bool isWorldBossTarget = false;
  float worldBossWeight = 0;

  FIELDS(isHPCastleOver, overPercentHP, isHPCastleLower, lowerPercentHP, isMPOver, overPercentMP, isMPLower, lowerPercentMP, isNearCastle,
         range, isEliteTarget, eliteWeight, isBossTarget, bossWeight, isWorldBossTarget, worldBossWeight);
};

// Such a rule in the service of one side.
struct ModuleBotExecuteI {
  DataTypeBot data;
  UnitTag unitTag = UnitTag::None;

  bool IsExecute() const;
};
