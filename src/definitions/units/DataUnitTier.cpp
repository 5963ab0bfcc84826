#include "definitions/units/DataUnitTier.h"

#include "player/units/PlayerContainer.h"

int DataUnitTier::CurrentLevel() const {
  PlayerContainer* owned = PlayerContainer::Instance;
  const PlayerUnitContainer* record = owned ? owned->LoadPlayerContainer(unitID, GetUnitType()) : nullptr;
  return record ? record->sharedLevel : 0;
}

void DataUnitTier::OnLoaded() {
  if (dataSkeletonAnimation) dataSkeletonAnimation->SetSkinPattern(unitTier, unitClass);
}
