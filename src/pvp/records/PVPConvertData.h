#pragma once

#include "pvp/records/PVPDataTeamComp.h"

// From the player's formations to the teams in the record, and back. `team` is 0 for the formation in use, 1 to 3 for a saved one.
namespace PVPConvertData {

std::optional<PVPDataTeamComp> Convert(int team);
void SetOffendTeam(int team);
void SetDefendTeam(int team);
// The attack: the record's, or without a record the device's copy. Empty when there is none that can be read.
PVPDataTeamComp LoadPVP();

}  // namespace PVPConvertData
