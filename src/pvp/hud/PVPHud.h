#pragma once

class Object;
class PVPCloneCollector;
class PVPManaController;
class PVPUIController;

// Who fights whom and the countdown; then both sides' bars, the clock, and the player's buttons.
void AddPVPHud(Object& canvas, PVPUIController& screen, const PVPCloneCollector& teams, PVPManaController& mana);
