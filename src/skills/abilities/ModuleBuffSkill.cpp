#include "skills/abilities/ModuleBuffSkill.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "skills/buffs/ModuleBuffData.h"
#include "skills/effects/AuraVFXControl.h"

namespace {

void Glow(IClone& caster, float seconds) {
  if (AuraVFXControl* aura = caster.AuraVFXControl()) aura->ActivateAura(seconds);
}

Effect MarkOfReceivers(const IClone& caster) {
  return caster.AuraVFXControl() ? caster.AuraVFXControl()->prefabSummonBuffUnitVFX : Effect();
}

}  // namespace

void ModuleBuffSkill::CastingSkill(bool isManualActiveSkill) {
  ModuleSkillBase::CastingSkill(isManualActiveSkill);
  if (GameState::IsPlaying()) Glow(clone(), dataSkillCurrent().dataTypeBuffAndDebuff.Lifetime());
}

std::optional<std::string> ModuleBuffSkill::UnmetSkillCondition() const {
  const DataTypeBuff& buff = dataSkillCurrent().dataTypeBuffAndDebuff;
  if (buff.buffType() != BuffType::ModElementDamage) return std::nullopt;
  const ProcAttack effect = Extension::ModStatsToProc(buff.ValueOperate.modifyStatsType);
  if (!CollectDataAllUnit::Instance->GetListTargetOpenTo(effect, clone().UnitTag()).empty()) return std::nullopt;
  return "No foe who would feel it";
}

void ModuleBuffSkill::SkillExecute() {
  JDebug::SetMessage("SkillExecute " + dataSkillCurrent().skillName);
  ModuleBuffData{dataSkillCurrent().dataTypeBuffAndDebuff}.Execute(statsUnitController(), MarkOfReceivers(clone()));
  state_ = StateSkill::End;
  if (UnitAnimationController* animation = clone().UnitAnimationController()) animation->AnimationIdle();
  PlayAbilitySound();
}

void ModuleChronoSkill::CastingSkill(bool isManualActiveSkill) {
  if (IsReady() && IsSkillCondition()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleChronoSkill::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  Glow(clone(), kWholeBattle);
  ModuleBuffData{dataSkillCurrent().dataTypeBuffAndDebuff}.Execute(statsUnitController(), MarkOfReceivers(clone()));
}

void ModuleQuickPlaySkill::CastingSkill(bool isManualActiveSkill) {
  if (IsReady()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleQuickPlaySkill::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  const DataTypeBuff& buff = dataSkillCurrent().dataTypeBuffAndDebuff;
  Glow(clone(), buff.Lifetime());
  ModuleBuffData{buff}.Execute(statsUnitController());
}
