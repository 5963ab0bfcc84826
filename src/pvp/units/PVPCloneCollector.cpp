#include "pvp/units/PVPCloneCollector.h"

#include "battle/figures/UnitAnimationController.h"
#include "pvp/units/PVPCloneCastle.h"
#include "pvp/units/PVPCloneDataHeroUnit.h"

void PVPCloneCollector::OnPlayingPhase() {
  for (const UnitTag side : kBothSides)
    for (PVPCloneDataHeroUnit* hero : sides[side].cloneDataHeroUnit) hero->OnPlayingPhase();
}

void PVPCloneCollector::OnEndPhase() {
  OnPlayingPhase();
  for (const UnitTag side : kBothSides) sides[side].cloneCastle->OnPlayingPhase();
}

Routine PVPCloneCollector::Cheer(UnitTag winner) {
  for (const Ref<PVPCloneDataHeroUnit>& hero : sides[winner].cloneDataHeroUnit) {
    co_await RealSeconds(0.05f);
    hero->UnitAnimationController()->AnimationVictoryLoop();
  }
}
