#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "devtools/rooms/ConvertDamageData.h"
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

  static std::string GetUnitCode() { return "qqqq"; }
};

class UnitRpcController : public Component {
 public:
  ModuleRandomUnitOnButton moduleRandomUnitOnButton;
  FIELDS(moduleRandomUnitOnButton);

  static std::vector<std::string> StringSplit(std::string_view text) { return SplitAtAny(text, ",.|"); }
};
