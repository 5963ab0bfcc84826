/*
 * Chooses which skin each town archer wears for the shared level. Init forgets what they wear and
 * dresses them anew; LevelUp then moves the newest skin along townArcherList, one archer for each
 * level within a range of twenty. Both work on the collector's current list, so archers must be
 * added or removed first.
 */
#include "collections/archers/TownArcherSkinController.h"

#include <algorithm>

#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/units/TownArcherSetSkin.h"
#include "collections/archers/TownArchersCollectorControl.h"

// Levels 1 to 20 give 0, 21 to 40 give 1, and 200 gives 9. Above CAP it is the last skin; up to
// CAP, an index past the end of the list falls back to the first.
int TownArcherSkinController::SkinIndexAt(int level) const {
  if (level > CAP) return static_cast<int>(skins.size()) - 1;
  const int index = (level - 1) / RANGE;
  return index < std::ssize(skins) ? index : 0;
}

void TownArcherSkinController::Init(int levelCurrent) {
  isCap_ = false;
  // With -1 each archer counts as behind the newest skin, so LevelUp dresses even those whom it
  // has not reached.
  for (CloneDataTownArcherUnit* archer : archers->townArcherList) archer->TownArcherSetSkin()->skinIndex = -1;
  LevelUp(levelCurrent);
}

void TownArcherSkinController::LevelUp(int levelCurrent) {
  const bool wasCap = std::exchange(isCap_, levelCurrent > CAP);
  // Above CAP all wear the last skin already, so a further level changes nothing.
  if (wasCap && isCap_) return;
  const int newest = SkinIndexAt(levelCurrent), before = std::max(newest - 1, 0);
  // At level 25 this is 24 % 20 + 1 = 5: the first five archers wear skin 1, the others skin 0.
  // Above CAP it covers the whole list.
  int toReach = isCap_ ? static_cast<int>(archers->townArcherList.size()) : (levelCurrent - 1) % RANGE + 1;
  for (CloneDataTownArcherUnit* archer : archers->townArcherList) {
    TownArcherSetSkin& dress = *archer->TownArcherSetSkin();
    if (toReach-- > 0) {
      dress.ChangeSkinOnLevel(skins[newest], newest);
    } else if (dress.skinIndex < newest) {
      dress.ChangeSkinOnLevel(skins[before], before);
    }
  }
}

const std::string& TownArcherSkinController::GetNormalSkin() const { return skins[SkinIndexAt(archers->Level())]; }

TownArcherSkinController& AddSkinController(TownArchersCollectorControl& archers) {
  auto& controller = archers.object().Add<TownArcherSkinController>();
  controller.archers = &archers;
  const DataPlayerTownArcher& definition = *archers.dataPlayerTownArcher;
  // Falls back to the definition's single skeleton skin, so that skins is never empty; the lookups
  // by index rely on that.
  controller.skins = definition.skins.empty() ? std::vector{definition.SkinSkeleton()} : definition.skins;
  controller.skinsData = definition.skinsData;
  return controller;
}
