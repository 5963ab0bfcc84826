#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Writes the player's team and progress as one table, a column for each kind, with the best units of every wave below it.
class J_ExportCSVTeamFormat : public Component {
 public:
  // Part of the file's name.
  std::string formatName = "Team";

  void GetData() const;

  FIELDS(formatName);
  ACTIONS(GetData);
};
