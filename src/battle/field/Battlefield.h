#pragma once

class Object;

// The bands and frame of the field, the registry of units, the pools and the player's mana. `parent` is at the world's origin.
void AddBattlefield(Object& parent);

// The two castles as fighters, without their pictures. The enemy's stays switched off until a battle needs it.
void AddCastles(Object& parent);
