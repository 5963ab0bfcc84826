#include "pvp/PvpScenes.h"

#include "app/scenes/MainScene.h"

void AddPvp(const MainScene& /*scene*/) {}

void AddPvpPlayCommands(Play& /*play*/) {}
