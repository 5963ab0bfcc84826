#pragma once

#include <string>
#include <vector>

// One line of a formation: who stands on a slot.
struct ContainerTeamFormat {
  static constexpr const char* kNobody = "NULL";

  std::string id = kNobody;
  int slotIndex = 0;

  // Older documents mark an empty slot with "99".
  bool IsEmpty() const { return id == kNobody || id == "99"; }
  bool operator==(const ContainerTeamFormat&) const = default;
};

// One row's part of one formation.
struct ContainerTeamFormatGroup {
  std::string keyGroup;   // which formation
  std::string nameGroup;  // which row
  std::vector<ContainerTeamFormat> units;

  bool operator==(const ContainerTeamFormatGroup&) const = default;
};
