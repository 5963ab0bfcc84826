#include "definitions/buildings/DataPlayerFlag.h"

#include "player/units/PlayerContainer.h"

void DataPlayerFlag::OnLoaded() {
  if (dataSkeletonAnimation && !flagSkinOverride.empty()) dataSkeletonAnimation->skin = flagSkinOverride;
}

int DataPlayerFlag::GetSortList() const {
  PlayerContainer* owned = PlayerContainer::Instance;
  return owned && owned->LoadBuildingPlayerContainer(uniqueID(), BuildingType::Flag) ? 1 : 0;
}
