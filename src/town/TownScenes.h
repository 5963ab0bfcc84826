#pragma once

class Play;
struct MainScene;

// The town and all that is kept there: buildings, lasting buffs, items and equipment.
void AddTown(const MainScene& scene);

void AddTownPlayCommands(Play& play);
