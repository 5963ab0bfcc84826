/*
 * Turns an ability's loaded fields into the common skill record that the rest of the game reads.
 * GetData copies the shared fields, works out the targets and then lets the concrete kind
 * overwrite its part through Prepare. The bullet query goes through that same record, while
 * MakeBuff is a helper for kinds whose Prepare needs a buff. Nothing is cached, so a changed field
 * shows in the next call.
 */
#include "definitions/abilities/DataAbility.h"

#include "engine/core/Log.h"

namespace {

// The `can` flag wins over `overwrite`: with canAttack false the list is empty, even if `own`
// names targets.
template <class T>
std::vector<T> Targets(bool canAttack, bool overwrite, const std::vector<T>& own, std::initializer_list<T> all) {
  if (!canAttack) return {};
  return overwrite ? own : std::vector<T>(all);
}

}  // namespace

DataTypeSkill DataAbility::GetData() const {
  DataTypeSkill skill{.skillID = skillID,
                      .skillName = skillName,
                      .abilityType = abilityType,
                      .skillType = skillType,
                      .skillRange = skillRange,
                      .isTrickBuffOnAttack = isTrickBuffOnAttack,
                      .percentSkillDamageBase = percentSkillDamage,
                      .additonalSkillDamageBase = additonalDamage,
                      .coolDownBase = cooldown,
                      .attackSpeedBase = attackSpeed,
                      .initialCooldown = initialCooldown,
                      .costType = costType,
                      .costBase = cost,
                      .isPassiveSkill = abilityType == AbilityType::PassiveAbility || abilityType == AbilityType::NormalAttack,
                      .isUseCooldownDuration = isUseCooldownDuration,
                      .dataTypeSummonSkill = dataTypeSummonSkill,
                      .dataTypeBuffAndDebuff = dataTypeBuff,
                      .listDataProc = listDataProcBase,
                      .bulletSet = bulletSet,
                      .targetSkill = GetTargetSkill(),
                      .abilitySound = abilitySound};
  // This has to come last, since a kind replaces defaults copied above, such as the skill type or
  // the bullet set.
  Prepare(skill);
  return skill;
}

std::optional<DataTypeBullet> DataAbility::TryGetDataTypeBullet() const {
  // The member bulletSet would miss a bullet that a kind keeps in its own field and adds only in
  // Prepare.
  const BulletSet set = GetData().bulletSet;
  return set.dataBullet ? std::optional(DataTypeBullet::From(set)) : std::nullopt;
}

TargetSkill DataAbility::GetTargetSkill() const {
  using enum UnitGenre;
  return {Targets(canAttackOnGround, overwriteOnGround, targetSkill.isAttackOnGround, {WorldBoss, Boss, Elite, Normal, Leader, Castle}),
          Targets(canAttackOnSky, overwriteOnSky, targetSkill.isAttackOnSky, {WorldBoss, Boss, Elite, Leader, Normal}),
          Targets(canAttackAllTypes, overwriteAttackAllTypes, targetSkill.isAttackTargets, {AttackType::Melee, AttackType::Range})};
}

bool DataAbility::IsBuffSkill() const {
  const ContainerValueOperate& change = dataTypeBuff.ValueOperate;
  return change.modifyStatsType == ModifyStatsType::None && dataTypeBuff.unitTargetTeam != UnitTag::None && dataTypeBuff.duration != 0 &&
         dataTypeBuff.cooldown != 0 && (change.flat != 0 || change.mult != 100);
}

std::shared_ptr<ModuleSkillBase> DataAbility::GetISkillUnit(IClone&, int) const {
  // As the class is polymorphic, typeid names the concrete kind that lacks the override, not
  // DataAbility.
  Log::Error("The ability \"{}\" is a {}, which no fighter can use", skillID, TypeName(typeid(*this)));
  return nullptr;
}

std::shared_ptr<ModuleSkillBuildingBase> DataAbility::GetISkillBuilding() const {
  Log::Error("The ability \"{}\" is a {}, which no building can use", skillID, TypeName(typeid(*this)));
  return nullptr;
}

DataTypeBuff DataAbility::MakeBuff(ModifyStatsType stat, BuffTargetGroup group, std::vector<Division> divisions, UnitTag team,
                                   float duration) const {
  // With percentSkillDamage 120, additonalDamage 5 and duration 0, the buff carries flat 5 and 120
  // percent and lasts kWholeBattle.
  DataTypeBuff buff{.ValueOperate = {additonalDamage, percentSkillDamage, stat},
                    .buffTargetGroup = group,
                    .divisionGroups = std::move(divisions),
                    .unitTargetTeam = team,
                    .duration = duration != 0 ? duration : kWholeBattle,
                    .cooldown = cooldown,
                    .creator = ModifyBy::SkillCast};
  // The UID is made from the buff itself, so the other fields must be filled in first.
  buff.UID = CreateUID::GetUIDBuff(buff, AssetId());
  return buff;
}
