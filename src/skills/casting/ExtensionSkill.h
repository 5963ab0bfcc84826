#pragma once

#include "skills/casting/ISkillControl.h"

// The questions that controllers, units and buttons keep asking about skills.
namespace ExtensionSkill {

// The best target by the skill's own preferences, or none.
StatsUnitController* GetTargetForSkill(const ISkill& skill, IClone& unit, float addRange = 0);
// Whom a unit turns to: the first skill that is cooling down, or else the normal attack, chooses. `addRange` counts only with `isForInit`.
StatsUnitController* GetTargetForNormalAttack(IClone& clone, const SkillList& skills, bool isForInit, float addRange);

bool IsAttackCastleMain(const SkillList& allSkill);
bool IsFocusAttackCastleFirst(const ISkillControl* skillControl);

bool IsAlive(StatsUnitController* unit);
// Both are false for a missing or dead target.
bool SkillMatchTarget(StatsUnitController* target, const ISkill& skill);
bool SkillMatchTargetRange(const ISkill& skill, StatsUnitController* target, IClone& clone);
// Damage and summons: nobody casts these without an enemy in sight.
bool IsOffensive(const ISkill& skill);
// Whether the skill has nothing to deliver without a living target.
bool SkillWantToTarget(const ISkill& skill);
// How near a walking unit must come for all its skills to reach; at most 15.
float GetLeastRangeSkill(const SkillList& allSkill);

bool IsSkillStopping(const ISkillStopControl& stops, const ISkill& skill);
bool IsSomeSkillWorking(const SkillList& allSkill);
bool IsInitialCooldown(const ISkill& ability);
// A passive whose cooldown is longer than any battle is cast once, at the start.
bool IsWholeBattlePassive(const ISkill& skill);

// Passives, then actives, then the rest; within each group the last one first.
SkillList SortAbilityOrderPriority(const SkillList& skills);

// Abilities are written from the player's side. This is the side that they mean by that: the same for everybody, except in a battle
// between two players, where it is the caster's own.
UnitTag HomeSide(UnitTag caster);
// The unmet condition of an ability that does nothing in such a battle.
std::optional<std::string> RefusalInPVP();

}  // namespace ExtensionSkill
