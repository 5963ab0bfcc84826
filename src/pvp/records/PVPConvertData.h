#pragma once

#include "pvp/records/PVPDataTeamComp.h"
#include "pvp/records/PVPHistoryData.h"

// From the player's formations to the teams that fight in the arena. `team` is 0 for the formation in use, 1 to 3 for a saved one.
namespace PVPConvertData {

// Only at home is there a castle to ask.
bool IsReady();
// Whom the castle would take now.
PVPDataTeamComp Convert(int team);

// The player's choice, which is a part of his document.
int TeamInUse(PVPStats role);
void UseTeam(PVPStats role, int team);

}  // namespace PVPConvertData
