#include "bosses/BossScenes.h"

#include "app/scenes/MainScene.h"

#include "bosses/screens/WorldBossScreens.h"

void AddBosses(const MainScene& scene) { AddWorldBosses(scene); }

void AddBossesPlayCommands(Play& play) { AddWorldBossPlayCommands(play); }
