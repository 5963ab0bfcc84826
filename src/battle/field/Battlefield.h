#pragma once

#include "definitions/types/Enums.h"

class CastleUnit;
class Object;
class StatsCastleController;

// The bands and frame of the field, the registry of units, the pools and the player's mana. `parent` is at the world's origin.
void AddBattlefield(Object& parent);

// The two castles as fighters, without their pictures. The enemy's stays switched off until a battle needs it.
void AddCastles(Object& parent);

// Completes a castle that has its bundle, stats and health, and puts it on its side of the field.
void AddCastleParts(StatsCastleController& stats, CastleUnit& health, UnitTag side, float middleOfTheField);
