#pragma once

class Play;
struct MainScene;

// The player among others: profile, leaderboards and guilds; and the logs that the developers read.
void AddCommunity(const MainScene& scene);

void AddCommunityPlayCommands(Play& play);
