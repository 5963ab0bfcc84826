#pragma once

class Play;
struct MainScene;

// After all that its steps point at.
void AddTutorial(const MainScene& scene);

//   tutorial on|off     a play begins with it; `enter`, `career` and `tool` switch it off
void AddTutorialPlayCommands(Play& play);
