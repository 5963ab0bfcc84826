/*
 * Walks a group of units and adds one status effect to their skills of the chosen ability types,
 * or removes it. The group is looked up afresh at each call, so those who give it back need not be
 * those who got it.
 */
#include "skills/abilities/status/AddedProc.h"

#include <algorithm>

#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "skills/casting/ExtensionSkill.h"
#include "skills/casting/ISkillControl.h"

void AddedProc::ChangeProc(bool isAdd, UnitTag lender) const {
  for (const StatsUnitController* unit :
       CollectDataAllUnit::Instance->DefineGroupTarget(reach_.addOnGroup, ExtensionSkill::HomeSide(lender))) {
    // The dead are passed over.
    const ISkillControl* skills = unit->IsUnitDie() ? nullptr : unit->clone->ISkillControl();
    if (!skills) continue;
    for (const auto& skill : skills->MySkills())
      if (std::ranges::count(reach_.addAbilityTypes, skill->dataSkillCurrent().abilityType) > 0) skill->ModifySkillProc(proc_, isAdd);
    if (isAdd) ParticleManager::InstantiateParticle(Effect("skills/enchant"), unit->object());
  }
}
