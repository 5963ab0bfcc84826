#pragma once

#include "engine/core/Scenes.h"

class Play;
struct MainScene;

// What the main scene has of the world map: the player's lands, the tile that leads there and the result of a land battle.
void AddWorldMap(const MainScene& scene);

// The map itself, which is loaded on top of the main scene.
Routine BuildWorldMapScene(SceneBuilder scene);

//   land ID LEVEL     the player has won that land and raised it so far
//   land-income MINUTES     so long ago the income was last collected
void AddWorldMapPlayCommands(Play& play);
