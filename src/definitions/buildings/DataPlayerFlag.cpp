#include "definitions/buildings/DataPlayerFlag.h"

#include "player/units/PlayerContainer.h"

int DataPlayerFlag::GetSortList() const {
  PlayerContainer* owned = PlayerContainer::Instance;
  return owned && owned->LoadBuildingPlayerContainer(uniqueID(), BuildingType::Flag) ? 1 : 0;
}
