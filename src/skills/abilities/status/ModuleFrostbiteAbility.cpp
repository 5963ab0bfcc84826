#include "skills/abilities/status/ModuleFrostbiteAbility.h"

#include "app/helpers/JDebug.h"
#include "app/helpers/TryCatch.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "skills/status/ProcReceiver.h"

void ModuleFrostbiteAbility::Init() {
  ModuleSkillBase::Init();
  SetCooldownTimeLeft(0);
}

void ModuleFrostbiteAbility::CastingSkill(bool isManualActiveSkill) {
  if (IsReady()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleFrostbiteAbility::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  FreezeTheSlowed();
  ParticleManager::InstantiateParticle(Effect("skills/snap"), clone().object());
  PlayAbilitySound();
}

void ModuleFrostbiteAbility::FreezeTheSlowed() const {
  const DamageData frost = FormulaCalculate::DamageDataOutput(*statsUnitController(), 0, {kFreeze});
  for (const StatsUnitController* enemy : CollectDataAllUnit::Instance->GetListTargetSummonedByTag(clone().UnitTag())) {
    ProcReceiver* effects = enemy->procReceiver();
    if (!effects || !effects->IsProc(ProcAttack::Slow)) continue;
    JDebug::SetMessage("Add Frostbit Freeze");
    TryCatch("[#Loop01.1]", "ChangeProcSlowedOnTarget On Frostbite ", [&] { effects->AddProc(frost); });
    effects->OnHitTaken(frost);
    ParticleManager::InstantiateParticle(Effect("skills/snap"), enemy->object());
  }
}
