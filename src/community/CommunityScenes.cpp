#include "community/CommunityScenes.h"

#include "app/scenes/MainScene.h"

void AddCommunity(const MainScene& /*scene*/) {}

void AddCommunityPlayCommands(Play& /*play*/) {}
