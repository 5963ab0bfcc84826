#pragma once

struct MainScene;

// The collection window with the units' page, the fast upgrades, and the popups about locks. Call it once the castle and the HUD stand.
void AddCollectionScreens(const MainScene& scene);
