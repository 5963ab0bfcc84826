#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Writes the player's team and progress as one table, a column for each kind, with the best units of every wave below it.
class J_ExportCSVTeamFormat : public Component {
 public:
  // Part of the file's name.
  std::string formatName = "Team";

  void GetData() const;
  // Writes what the player has done, line by line, into a file beside the table.
  void GetHistory() const;

  FIELDS(formatName);
  ACTIONS(GetData, GetHistory);

 private:
  void Write(const std::string& prefix, const std::vector<std::string>& rows) const;
};
