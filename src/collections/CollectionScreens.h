#pragma once

class Object;
class UIPanelController;

// The collection window with the units' page, the fast upgrades, and the popups about locks. Call it once the castle and the HUD stand.
void AddCollectionScreens(UIPanelController& panels, Object& world, Object& hud, Object& canvas);
