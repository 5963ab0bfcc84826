#pragma once

class Play;
struct MainScene;

// The way to the fights against other players: their record, the rivals and the teams.
void AddPvp(const MainScene& scene);

void AddPvpPlayCommands(Play& play);
