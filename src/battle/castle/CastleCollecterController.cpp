#include "battle/castle/CastleCollecterController.h"

#include "battle/castle/CloneDataCastle.h"
#include "battle/stats/StatsUnitController.h"

bool CastleCollecterController::IsPlayerCastleLost() const { return castlePlayer->StatsUnitController()->IsUnitDie(); }
