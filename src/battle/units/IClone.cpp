#include "battle/units/IClone.h"

#include "battle/field/UnitContracts.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/casting/ISkillControl.h"
#include "skills/effects/ActiveSkillVFXControl.h"
#include "skills/effects/AuraVFXControl.h"
#include "skills/status/ProcReceiver.h"

namespace {

template <class... Part>
void FindEach(const Object& object, Part*&... part) {
  ((part = object.Get<Part>()), ...);
}

}  // namespace

UnitTag IClone::UnitTag() const { return StatsUnitController()->unitTag; }

void IClone::SetUnitTag(::UnitTag unitTag) { StatsUnitController()->unitTag = unitTag; }

void IClone::FindParts() const {
  Parts& p = parts_;
  FindEach(object(), p.stats, p.level, p.modifiers, p.buffs, p.statusEffects, p.skills, p.unit, p.targeting, p.movement, p.health,
           p.skeleton, p.animation, p.aura, p.skillEffects);
}
