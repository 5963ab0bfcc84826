/*
 * Ranks banners by ownership; without a PlayerContainer each counts as not owned.
 */
#include "definitions/buildings/DataBannerScriptable.h"

#include "player/units/PlayerContainer.h"

int DataBannerScriptable::GetSortList() const {
  PlayerContainer* owned = PlayerContainer::Instance;
  return owned && owned->LoadBuildingPlayerContainer(uniqueID(), BuildingType::Banner) ? 1 : 0;
}
