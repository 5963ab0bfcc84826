/*
 * Answers questions about skills from their data and the field, keeping no state of its own. For a
 * unit's next target, GetTargetForNormalAttack picks the deciding skill and GetTargetForSkill
 * searches with that skill's preferences and range. SkillMatchTarget and SkillMatchTargetRange
 * instead test a target already at hand, one by its kind and the other by its distance. The
 * remaining functions sort skills or tell which rules apply to them.
 */
#include "skills/casting/ExtensionSkill.h"

#include <algorithm>

#include "app/helpers/Extension.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ExtensionRangeAttackUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/abilities/DataTypeSkill.h"

namespace ExtensionSkill {
namespace {

AbilityType TypeOf(const ISkill& skill) { return skill.dataSkillCurrent().abilityType; }

// The first pass follows list order and takes whichever comes first, a normal attack or a skill
// that isn't ready. With a ready active, a cooling passive and a normal attack, the passive
// chooses. If that finds nothing, the first passive decides, then the first active. An empty list
// gives null.
const ISkill* SkillThatChoosesTheTarget(const SkillList& skills) {
  for (const auto& skill : skills)
    if (TypeOf(*skill) == AbilityType::NormalAttack || !skill->IsReady()) return skill.get();
  for (const AbilityType type : {AbilityType::PassiveAbility, AbilityType::ActiveAbility})
    for (const auto& skill : skills)
      if (TypeOf(*skill) == type) return skill.get();
  return nullptr;
}

}  // namespace

StatsUnitController* GetTargetForSkill(const ISkill& skill, IClone& unit, float addRange) {
  const DataTypeSkill& data = skill.dataSkillCurrent();
  return CollectDataAllUnit::Instance->GetTargetUnit(unit.UnitTag(), data.targetSkill, data.skillRange + addRange,
                                                     unit.object().Position());
}

StatsUnitController* GetTargetForNormalAttack(IClone& clone, const SkillList& skills, bool isForInit, float addRange) {
  const ISkill* skill = SkillThatChoosesTheTarget(skills);
  return skill ? GetTargetForSkill(*skill, clone, isForInit ? addRange : 0) : nullptr;
}

bool IsAttackCastleMain(const SkillList& allSkill) {
  return std::ranges::any_of(allSkill, [](const auto& skill) {
    const ::TargetSkill& targets = skill->dataSkillCurrent().targetSkill;
    return targets.CheckTargetCastleOnGroundFirst() || targets.CheckTargetCastleOnSkyFirst();
  });
}

bool IsFocusAttackCastleFirst(const ISkillControl* skillControl) {
  return skillControl && (skillControl->IsOverrideTargetToCastle() || IsAttackCastleMain(skillControl->MySkills()));
}

bool IsAlive(StatsUnitController* unit) { return unit && !unit->IsUnitDie(); }

// Where the target stands selects the list of genres, so a skill may hit a genre on the ground and
// not in the sky.
bool SkillMatchTarget(StatsUnitController* target, const ISkill& skill) {
  if (!IsAlive(target)) return false;
  const ::TargetSkill& targets = skill.dataSkillCurrent().targetSkill;
  const auto& genres = target->dataUnit.unitStand == UnitStand::Ground ? targets.isAttackOnGround : targets.isAttackOnSky;
  return std::ranges::find(genres, target->dataUnit.unitGenre) != genres.end();
}

// The skill's range passes through the caster's AttackRang stat here, so changes to that stat
// count. GetTargetForSkill searches with the plain skillRange plus `addRange`.
bool SkillMatchTargetRange(const ISkill& skill, StatsUnitController* target, IClone& clone) {
  if (!IsAlive(target)) return false;
  const StatsUnitController& self = *clone.StatsUnitController();
  return ExtensionRangeAttackUnit::IsRange(self.Position(), target->GetTransformPos(target->Position().y, self.dataUnit.unitStand),
                                           self.GetStatOnBattle(ModifyStatsType::AttackRang, skill.GetSkillRange()));
}

bool IsOffensive(const ISkill& skill) {
  const SkillType type = skill.dataSkillCurrent().skillType;
  return type == SkillType::Damage || type == SkillType::Summon;
}

bool SkillWantToTarget(const ISkill& skill) {
  const DataTypeSkill& data = skill.dataSkillCurrent();
  return data.skillType == SkillType::Damage && data.bulletSet.targetDamage == TargetDamage::SingleTarget;
}

// Skills with a range of zero or less have no say, or they would pull the unit right up to its
// target. Ranges 0, 8 and 20 give 8; a lone 20 gives 15.
float GetLeastRangeSkill(const SkillList& allSkill) {
  float least = 15;
  for (const auto& skill : allSkill)
    if (const float range = skill->dataSkillCurrent().skillRange; range > 0) least = std::min(least, range);
  return least;
}

// One matching stop is enough. The cooldown and attack speed stops overlap: a skill without
// isUseCooldownDuration but with a nonzero coolDownBase is held by either.
bool IsSkillStopping(const ISkillStopControl& stops, const ISkill& skill) {
  const DataTypeSkill& data = skill.dataSkillCurrent();
  return stops.isStopAllSkill ||  //
         (stops.isStopCooldownSkill && (data.isUseCooldownDuration || data.coolDownBase != 0)) ||
         (stops.isStopAttackSpeedSkill && (!data.isUseCooldownDuration || data.attackSpeedBase != 0)) ||
         (stops.isStopNormalAttack && data.abilityType == AbilityType::NormalAttack) ||
         (stops.isStopSkill && data.abilityType == AbilityType::ActiveAbility) ||
         (stops.isStopDamageSkill && data.skillType == SkillType::Damage) ||
         (stops.isStopSummonSkill && data.skillType == SkillType::Summon) ||
         (stops.isStopBuffSkill && (data.skillType == SkillType::Buff || data.skillType == SkillType::Debuff));
}

bool IsSomeSkillWorking(const SkillList& allSkill) {
  return std::ranges::any_of(allSkill, [](const auto& skill) { return !skill->IsIdle(); });
}

// A passive that waits longer than 100 seconds does not start on cooldown, even when its data asks
// for it. At exactly 100 it still does.
bool IsInitialCooldown(const ISkill& ability) {
  constexpr float kLongestPassiveWait = 100;
  return ability.dataSkillCurrent().initialCooldown &&
         (TypeOf(ability) != AbilityType::PassiveAbility || ability.CooldownTime() <= kLongestPassiveWait);
}

bool IsWholeBattlePassive(const ISkill& skill) {
  return TypeOf(skill) == AbilityType::PassiveAbility && skill.dataSkillCurrent().coolDownBase > CooldownOrDurationCap;
}

// The copy is reversed first, and the stable sort by type keeps that reversed order within each
// group. An active A followed by passives P1 and P2 comes out as P2, P1, A.
SkillList SortAbilityOrderPriority(const SkillList& skills) {
  SkillList sorted(skills.rbegin(), skills.rend());
  std::ranges::stable_sort(sorted, {}, [](const auto& skill) { return TypeOf(*skill); });
  return sorted;
}

UnitTag HomeSide(UnitTag caster) { return Extension::IsCurrentBattleMode(BattleMode::PVPMode) ? caster : UnitTag::Player; }

std::optional<std::string> RefusalInPVP() {
  if (!Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return std::nullopt;
  return "Not against another player";
}

}  // namespace ExtensionSkill
