#pragma once

#include "definitions/types/Enums.h"

// Questions about the battlefield, for whoever decides by itself when to cast. Percents run from 0 to 100, and each bound counts as met.
namespace ConditionTriggerController {

// By the share of the wave that has set out, from 0 to 1.
bool IsWaveProgressMore(float share);
bool IsWaveProgressLess(float share);

// Both are false outside a running battle. The asker's side counts only against another player, where each has a castle.
bool IsCastlePlayerHPMore(UnitTag tag, float percent);
bool IsCastlePlayerHPLess(float percent);

bool IsManaMore(float percent);
bool IsManaLess(float percent);

// "Summoned" is everybody who walks or flies, the enemies of a wave included.
bool FindSummoned(UnitTag targetTag, UnitGenre genre);
// More than that many.
bool AmountSummonedAliveMore(UnitTag tag, int more);
// Whether one of that side has come so near to the castle it attacks.
bool FindSummonedNear(UnitTag targetTag, float range);

}  // namespace ConditionTriggerController
