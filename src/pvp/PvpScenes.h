#pragma once

#include "engine/core/Scenes.h"

struct MainScene;

// The arena's window, and what it hands to the battle.
void AddPvp(const MainScene& scene);

// The scene in which castle fights castle.
Routine BuildPvpScene(SceneBuilder scene);
