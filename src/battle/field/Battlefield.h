#pragma once

#include "definitions/types/Enums.h"

class CastleUnit;
class CloneDataCastle;
class Object;
class StatsCastleController;

// The bands and frame of the field, the registry of units, the pools and the player's mana. `parent` is at the world's origin.
void AddBattlefield(Object& parent);

// A castle as a fighter, without its picture.
CloneDataCastle& AddCastle(Object& parent, UnitTag side);
// The player's, and the collector through which it is found.
void AddCastles(Object& parent);

// Completes a castle that has its bundle, stats and health, and puts it on its side of the field.
void AddCastleParts(StatsCastleController& stats, CastleUnit& health, UnitTag side, float middleOfTheField);
