#include "town/TownScenes.h"

#include "app/scenes/MainScene.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/items/ItemScenes.h"

void AddTown(const MainScene& scene) {
  scene.services.AddChild<PermanentStatsCollect>("Lasting buffs");
  AddItems(scene);
}

void AddTownPlayCommands(Play& play) { AddItemPlayCommands(play); }
