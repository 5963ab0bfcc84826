#include "collections/details/AbilityWords.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/texts/ExtensionDescription.h"
#include "definitions/abilities/SpecialAbilities.h"

namespace {

using ExtensionDescription::General;

std::string EffectInWords(const DataTypeProc& effect) {
  const auto lasting = [&](std::string_view verb) { return fmt::format(" {} for {} s.", verb, General(effect.procDuration)); };
  switch (effect.proc) {
    case ProcAttack::Slow:
      return lasting(fmt::format("Slows by {}%", General(std::abs(effect.procStrength))));
    case ProcAttack::Stun:
      return lasting("Stuns");
    case ProcAttack::Burn:
      return lasting("Burns");
    case ProcAttack::Poison:
      return lasting("Poisons");
    case ProcAttack::Freeze:
      return lasting("Freezes");
    case ProcAttack::KnockBack:
      return " Knocks back.";
    case ProcAttack::ChainLightning:
      return fmt::format(" Lightning then jumps on up to {} times.", General(effect.procStrength));
    case ProcAttack::None:
      return {};
    default:
      return fmt::format(" Causes {}.", EnumName(effect.proc));
  }
}

std::string AttackInWords(const DataTypeSkill& skill, int damage) {
  // An area takes its target and `amountTargets` more.
  const bool isArea = skill.bulletSet.targetDamage == TargetDamage::AreaTarget;
  std::string text = fmt::format("Hits {} for {}", isArea ? fmt::format("up to {} foes", skill.bulletSet.amountTargets + 1) : "one foe",
                                 ExtensionNumberFormat::FormatGrouped(damage));
  if (skill.abilityType == AbilityType::NormalAttack && skill.attackSpeedBase > 0) {
    text += skill.attackSpeedBase == 1 ? " every second" : fmt::format(" every {:.2g} s", 1 / skill.attackSpeedBase);
  }
  text += '.';
  for (const DataTypeProc& effect : skill.listDataProc) text += EffectInWords(effect);
  return text;
}

std::string BuffInWords(const DataTypeBuff& buff) {
  const ContainerValueOperate& change = buff.ValueOperate;
  const ModifyStatsType stat = change.modifyStatsType;
  const bool isPercent = change.mult != 0 || stat == ModifyStatsType::CriRate || stat == ModifyStatsType::CriDMG;
  const std::string_view whom = buff.buffTargetGroup == BuffTargetGroup::MyTeam ? "the whole team"
                                : buff.buffTargetGroup == BuffTargetGroup::Castle
                                    ? "the castle"
                                    : ExtensionDescription::GetDescriptionAffected(buff.buffTargetGroup);
  return fmt::format("Gives {} {:+g}{} {} for {}.", whom, ExtensionDescription::GetValueBuff(change), isPercent ? "%" : "",
                     stat == ModifyStatsType::Defense ? "Defence" : ExtensionDescription::GetDescriptionFromModType(stat),
                     buff.duration < CooldownOrDurationCap ? "a while" : "the whole battle");
}

}  // namespace

std::string AbilityInWords(const DataAbility& ability, Stats2Chanel unitDamage) {
  if (const auto* repair = dynamic_cast<const DataRepairCastleAbility*>(&ability)) {
    return fmt::format("Repairs {}% of the castle, once its health is below {}%.", General(repair->percentSkillDamage),
                       General(repair->percentExecute));
  }
  if (const auto* doppel = dynamic_cast<const DataDoppelAbility*>(&ability)) {
    return fmt::format("Becomes a copy of another hero for {} s, at {}% strength.", General(doppel->duration),
                       General(doppel->percentDoppelEffect));
  }
  const DataTypeSkill skill = ability.GetData();
  const DataTypeSummonSkill& summon = skill.dataTypeSummonSkill;
  switch (skill.skillType) {
    case SkillType::Damage:
      return AttackInWords(skill, ExtensionDescription::GetAbilityDamage(ability, unitDamage));
    case SkillType::Buff:
      return BuffInWords(skill.dataTypeBuffAndDebuff);
    case SkillType::Summon:
      // A summon's duration only weighs its power; on the road it has no end.
      return summon.summonPerRoundBase == 1
                 ? "Calls a friend, who fights on the road until it falls."
                 : fmt::format("Calls {} friends, who fight on the road until they fall.", summon.summonPerRoundBase);
    default:
      return {};
  }
}
