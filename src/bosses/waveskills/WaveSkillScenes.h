#pragma once

class Play;
struct MainScene;

void AddWaveSkills(const MainScene& scene);

//   wave-skills ID...     these in place of the running battle's own
//   wave-skill-strikes ID     skips what is left of its cooldown
void AddWaveSkillPlayCommands(Play& play);
