#pragma once

class Play;
struct MainScene;

// The reasons to come back: rewards, quests, mail, markets, auto battle and the tutorial.
void AddLive(const MainScene& scene);

void AddLivePlayCommands(Play& play);
