#pragma once

class Object;

// For the main scene: the wallet, the income of the lands, and the records of what the player owns and has unlocked.
void AddPlayerPossessions(Object& parent);
