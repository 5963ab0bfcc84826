#pragma once

#include <string_view>

#include "definitions/types/Enums.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "definitions/waves/WaveSkillPools.h"

class WorldMapLandData;

// Chooses the wave skills of a battle.
namespace SystemSkillsManager {

using Skills = WaveSkillPools::Pool;

// The wave that the running battle counts as.
int GetWaveReference();
// How many a battle of that wave has: one more for each tenfold.
int GetMaxBuff(int waveRef);

// `land` is the one that is fought for or, against a world boss, the last one that was.
Skills PickupSkillsWaveByBattleMode(BattleMode mode, int waveRef, const WorldMapLandData* land);

// Null for the id of anything else.
const DataTypeWaveSkill* Find(std::string_view id);

}  // namespace SystemSkillsManager
