/*
 * Two flag skills that strike the whole field at once instead of choosing a target. The base class
 * asks each for its unmet condition before paying, so a refusal costs neither money nor cooldown.
 * Only then does SkillExecute walk the list of enemies.
 */
#include "skills/buildings/FlagUniqueSkills.h"

#include <algorithm>

#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitBattleGroundBase.h"
#include "battle/stats/StatsUnitController.h"

namespace {

UnitList Enemies() { return CollectDataAllUnit::Instance->GetListTargetSummonedByTag(UnitTag::Player); }

}  // namespace

std::optional<std::string> FlagUniqueSkillFrozen::UnmetSkillCondition() const {
  if (!CollectDataAllUnit::Instance->GetListTargetOpenTo(kFrost.proc, UnitTag::Player).empty()) return std::nullopt;
  return "No foe to freeze";
}

void FlagUniqueSkillFrozen::SkillExecute() {
  const DataTypeSkill& skill = dataSkillCurrent();
  // The hit deals just 1 damage, because its real purpose is to carry kFrost to the enemy. One
  // DamageData serves the whole loop.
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

std::optional<std::string> FlagUniqueSkillBloodLord::UnmetSkillCondition() const {
  // One enemy that is not undead is enough to allow the cast.
  const auto pays = [](const StatsUnitController* enemy) { return !enemy->object().Get<UnitBattleGroundBase>()->dataUnit().isUndead; };
  if (std::ranges::any_of(Enemies(), pays)) return std::nullopt;
  return "No foe who pays";
}

void FlagUniqueSkillBloodLord::SkillExecute() {
  for (const StatsUnitController* enemy : Enemies()) {
    // The list can hold units that have already died, and these get neither the particle nor the
    // damage.
    if (enemy->IsUnitDie()) continue;
    ParticleManager::InstantiateParticle(Effect("skills/toll"), enemy->object());
    enemy->takeDamaged()->UnitForcePercentDamaged(dataSkillCurrent().percentSkillDamageBase, true);
  }
}
