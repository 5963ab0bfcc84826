/*
 * Decides whether a bot may cast now by testing the demands in its data against the battlefield.
 * IsExecute needs all of them to hold, and one that is switched off counts as met. The genre of
 * foe is drawn anew on each call, so two calls in the same situation can differ.
 */
#include "skills/casting/ModuleBotExecuteI.h"

#include <array>

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "skills/casting/ConditionTriggerController.h"

using namespace ConditionTriggerController;

namespace {

struct WeightBot {
  UnitGenre unitGenre;
  bool isDemanded;
  float weight;

  int Weight() const { return JMath::JRoundToInt(weight); }
};

// A drawn genre that is not demanded passes. With Elite demanded at weight 1 and Boss not demanded
// at weight 3, about three calls in four pass without an elite there.
bool IsDrawnGenreThere(const DataTypeBot& data, UnitTag foe) {
  const std::array genres{WeightBot{UnitGenre::Elite, data.isEliteTarget, data.eliteWeight},
                          WeightBot{UnitGenre::Boss, data.isBossTarget, data.bossWeight},
                          WeightBot{UnitGenre::WorldBoss, data.isWorldBossTarget, data.worldBossWeight}};
  const WeightBot& drawn = *Extension::WeightSelect(genres);
  return !drawn.isDemanded || FindSummoned(foe, drawn.unitGenre);
}

}  // namespace

bool ModuleBotExecuteI::IsExecute() const {
  const UnitTag foe = Extension::GetOppositeTag(unitTag);
  return IsDrawnGenreThere(data, foe) &&                                                 //
         (!data.isHPCastleOver || IsCastlePlayerHPMore(unitTag, data.overPercentHP)) &&  //
         (!data.isHPCastleLower || IsCastlePlayerHPLess(data.lowerPercentHP)) &&         //
         (!data.isMPOver || IsManaMore(data.overPercentMP)) &&                           //
         (!data.isMPLower || IsManaLess(data.lowerPercentMP)) &&                         //
         (!data.isNearCastle || FindSummonedNear(foe, data.range));
}
