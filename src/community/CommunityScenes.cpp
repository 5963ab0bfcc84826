#include "community/CommunityScenes.h"

#include "app/scenes/MainScene.h"
#include "community/logs/UILogFile.h"

void AddCommunity(const MainScene& scene) { AddLogs(scene); }

void AddCommunityPlayCommands(Play& /*play*/) {}
