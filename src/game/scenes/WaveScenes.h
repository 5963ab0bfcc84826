#pragma once

class Object;

// All that runs a battle from the button to the settlement: phases, speed, waves, spawning, counting and rewards.
void AddBattleFlow(Object& parent, Object& hud);
