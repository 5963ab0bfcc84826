#pragma once

#include "pvp/records/PVPDataTeamComp.h"

class Object;

// A square with the head of each hero, for a row or a grid to place. Whatever was there before goes.
void ShowTeamFaces(Object& layout, const PVPDataTeamComp::Heroes& heroes, float side);
