#include "skills/abilities/control/ModuleStopSkillAbility.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "skills/casting/ISkillControl.h"

ModuleStopSkillAbility::ModuleStopSkillAbility(const DataDebuffStopSkillAbility& ability, IClone& clone, int sort)
    : ModuleSkillBase(ability, clone, sort), stop_(ability) {}

void ModuleStopSkillAbility::CastingSkill(bool /*isManualActiveSkill*/) {
  if (!GameState::IsPlaying()) return;
  SkillExecute();
  SetCooldownTimeLeft(CooldownTime());
  // The player should see who did it.
  ParticleManager::InstantiateParticle(stop_.skillVFX, clone().object());
  PlayAbilitySound();
}

void ModuleStopSkillAbility::SkillExecute() {
  const UnitTag foe = Extension::GetOppositeTag(clone().UnitTag());
  JDebug::SetMessage(fmt::format("SkillExecute - Stop Ability {} => {}", foe, stop_.groupStopSkill));
  for (const StatsUnitController* unit : CollectDataAllUnit::Instance->DefineGroupTarget(stop_.groupStopSkill, foe)) {
    ISkillControl* skills = unit->IsUnitDie() ? nullptr : unit->clone->ISkillControl();
    if (!skills) continue;
    skills->MyStopSkillControl().StopAllSkillTime(stop_.duration);
    ParticleManager::InstantiateParticle(stop_.skillVFX, unit->object());
    ParticleManager::DestroyParticle(ParticleManager::InstantiateParticle(Effect("status/stopped"), unit->object()), stop_.duration);
  }
  state_ = StateSkill::End;
}
