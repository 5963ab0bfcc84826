#include "skills/buildings/FlagUniqueSkills.h"

#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/stats/StatsUnitController.h"

namespace {

UnitList Enemies() { return CollectDataAllUnit::Instance->GetListTargetSummonedByTag(UnitTag::Player); }

}  // namespace

void FlagUniqueSkillFrozen::SkillExecute() {
  const DataTypeSkill& skill = dataSkillCurrent();
  DamageData hit{.damage_value = 1,
                 .damage_element = Elements::Water,
                 .name_owner = "FlagUSkillFrozen",
                 .owner_tag = UnitTag::Player,
                 .listDataProc = {kFrost},
                 .attackerID = skill.skillName,
                 .attackerTag = UnitTag::Player,
                 .attackerType = UnitType::Other,
                 .createByName = skill.skillName};
  for (StatsUnitController* enemy : Enemies()) UnitUtility::DirectTakeDamaged(enemy, hit);
}

void FlagUniqueSkillBloodLord::SkillExecute() {
  for (const StatsUnitController* enemy : Enemies()) {
    if (enemy->IsUnitDie()) continue;
    ParticleManager::InstantiateParticle(Effect("skills/toll"), enemy->object());
    enemy->takeDamaged()->UnitForcePercentDamaged(dataSkillCurrent().percentSkillDamageBase, true);
  }
}
