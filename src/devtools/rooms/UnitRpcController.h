#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// Settings for what the prototype does not do yet: walking, and buttons that deal random units.

class ModuleUnitMoveOnline : public Component {
 public:
  std::string unitMoveState;
  float timeUpdate = 0.01f;
  bool isAttacking = false;
  FIELDS(unitMoveState, timeUpdate, isAttacking);
};

struct ModuleRandomUnitOnButton {
  int minCost = 0;
  int MaxCost = 0;
  FIELDS(minCost, MaxCost);
};

class UnitRpcController : public Component {
 public:
  ModuleRandomUnitOnButton moduleRandomUnitOnButton;
  FIELDS(moduleRandomUnitOnButton);
};
