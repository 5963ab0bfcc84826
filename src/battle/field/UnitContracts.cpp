/*
 * Forwards a unit's requests for its parts to MyClone and leaves the search for a target to
 * ExtensionSkill, passing on the unit's own skills. MyClone must therefore be set before any of
 * these methods is called.
 */
#include "battle/field/UnitContracts.h"

#include "battle/units/IClone.h"
#include "skills/casting/ExtensionSkill.h"

::StatsUnitController* IUnit::StatsUnitController() const { return MyClone->StatsUnitController(); }
::UnitAnimationController* IUnit::UnitAnimationController() const { return MyClone->UnitAnimationController(); }
::SkeletonAssetController* IUnit::SkeletonAssetController() const { return MyClone->SkeletonAssetController(); }
ISkillControl* IUnit::SkillController() const { return MyClone->ISkillControl(); }

::StatsUnitController* IUnit::SeekTarget() const {
  constexpr float kSightBeyondRange = 20;
  return ExtensionSkill::GetTargetForNormalAttack(*MyClone, SkillController()->MySkills(), true, kSightBeyondRange);
}
