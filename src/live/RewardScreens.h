#pragma once

class Play;
struct MainScene;

// Each puts a theme into the main scene and ties it to its button.
void AddAutoBattle(const MainScene& scene);
void AddQuests(const MainScene& scene);
void AddLoginWeek(const MainScene& scene);
void AddMail(const MainScene& scene);
void AddAdverts(const MainScene& scene);
void AddReview(const MainScene& scene);

//   auto-time MINUTES   into the bank of auto battle
//   auto-cast           the player's units cast by themselves, without auto battle
//   hours N             moves the clock of the device and its cloud on
//   uninvited           windows may open by themselves again, which `enter` has stopped
//   rate-us
void AddRewardPlayCommands(Play& play);
