#pragma once

class Play;
struct MainScene;

// The reasons to come back: rewards, quests, mail, markets, auto battle and the tutorial.
void AddLive(const MainScene& scene);

//   auto-time MINUTES   into the bank of auto battle
//   auto-cast           the player's units cast by themselves, without auto battle
//   hours N             moves the clock of the device and its cloud on
//   uninvited           windows may open by themselves again, which `enter` has stopped
//   rate-us
void AddLivePlayCommands(Play& play);
