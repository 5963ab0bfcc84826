#pragma once

struct DataTypeBuff;

// Applies a battle-wide buff to whoever owns the value: the wallet, the mana, the game's speed or the wave's reward. A buff of a unit's
// stat changes nothing here.
namespace BuffSystemsOparate {

void ExecuteBuff(const DataTypeBuff& data, bool isPermanent);
void UnExecuteBuff(const DataTypeBuff& data, bool isPermanent);

}  // namespace BuffSystemsOparate
