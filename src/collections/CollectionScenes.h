#pragma once

class Object;

// The castle as the player builds it up: its picture and level, its five rows, the town archers, and on `canvas` the
// formations that fill the rows. `world` is at the world's origin.
void AddCastleCollections(Object& world, Object& canvas);
