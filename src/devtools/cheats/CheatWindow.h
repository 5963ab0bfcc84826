#pragma once

struct MainScene;

// The testers' window with its tile, their speed button and the damage meter. Does nothing outside internal-test builds.
void AddCheats(const MainScene& scene);
