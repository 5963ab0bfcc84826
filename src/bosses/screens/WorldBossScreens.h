#pragma once

class Play;
struct MainScene;

// The tile, the list and page of the bosses, their gauge and their result.
void AddWorldBosses(const MainScene& scene);

//   boss-casts SKILL_ID    waits until the boss begins that cast; meanwhile neither it nor the castle loses health
//   boss-transforms        the same for a change of its form
//   boss-health PERCENT    takes the boss down to that much
void AddWorldBossPlayCommands(Play& play);
