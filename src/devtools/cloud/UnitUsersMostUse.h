#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Logs which heroes, leaders, towers, banners and flags the best hundred players of the released game have on their castles.
class UnitUsersMostUse : public Component {
 public:
  // What the players are ranked by.
  std::string field = "Wave";

  Routine Report() const;

  void OnStart() override { StartRoutine(Report()); }

  FIELDS(field);
  ACTIONS(Report);
};
