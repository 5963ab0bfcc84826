#pragma once

class Play;
struct MainScene;

// World bosses, wave skills and the world map.
void AddBosses(const MainScene& scene);

void AddBossesPlayCommands(Play& play);
