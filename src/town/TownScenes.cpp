#include "town/TownScenes.h"

#include "app/scenes/MainScene.h"
#include "town/items/ItemScenes.h"

void AddTown(const MainScene& scene) { AddItems(scene); }

void AddTownPlayCommands(Play& play) { AddItemPlayCommands(play); }
