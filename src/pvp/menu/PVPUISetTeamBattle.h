#pragma once

#include <array>

#include "engine/core/Component.h"
#include "engine/ui/Box.h"
#include "pvp/records/PVPHistoryData.h"

class ButtonDynamic;
class Text;
class UIChoice;

// Which of the player's formations attacks, and which defends. Each has a button that names the choice, and opens a sheet to change it.
class PVPUISetTeamBattle : public Component {
 public:
  struct Side {
    Ref<ButtonDynamic> head;
    Ref<Object> sheet, faces;
    Ref<UIChoice> teams;
    Ref<Text> emptyNote;
  };

  Side& side(PVPStats role) { return sides_[static_cast<int>(role)]; }

  // Closes both sheets.
  void SetInitPanel();
  bool IsChoosing() const { return openSheet_.has_value(); }
  void OnClickHeadTeamSet(PVPStats role);
  // 0 is the formation in use, 1 to 3 are the saved ones.
  void SetTeam(PVPStats role, int team);
  void ShowTeams();

 private:
  void ShowTeam(PVPStats role);
  void ShowSheet(std::optional<PVPStats> open);

  std::array<Side, 2> sides_;
  std::optional<PVPStats> openSheet_;
};

// The two buttons share `heads`; their sheets open over `sheets`.
PVPUISetTeamBattle& AddTeamSetUp(Object& window, Box heads, Box sheets);
