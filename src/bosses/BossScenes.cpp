#include "bosses/BossScenes.h"

#include "app/scenes/MainScene.h"

void AddBosses(const MainScene& /*scene*/) {}

void AddBossesPlayCommands(Play& /*play*/) {}
