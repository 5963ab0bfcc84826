#include "town/TownScenes.h"

#include "app/scenes/MainScene.h"

void AddTown(const MainScene& /*scene*/) {}

void AddTownPlayCommands(Play& /*play*/) {}
