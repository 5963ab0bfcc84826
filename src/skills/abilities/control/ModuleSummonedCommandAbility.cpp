#include "skills/abilities/control/ModuleSummonedCommandAbility.h"

#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "skills/casting/ISkillControl.h"

std::optional<std::string> ModuleSummonedCommandAbility::UnmetSkillCondition() const {
  if (CollectDataAllUnit::Instance->GetEnemyCastle(clone().UnitTag())) return std::nullopt;
  return "There is no castle to storm";
}

void ModuleSummonedCommandAbility::CastingSkill(bool isManualActiveSkill) {
  if (IsReady() && IsSkillCondition()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleSummonedCommandAbility::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  for (const StatsUnitController* unit : CollectDataAllUnit::Instance->GetMyListAliveSummoned(clone().UnitTag())) {
    if (unit->IsUnitDie()) continue;
    unit->clone->ISkillControl()->SetOverrideTargetToCastle(true, duration_);
    ParticleManager::InstantiateParticle(Effect("skills/charge"), unit->object());
  }
  PlayAbilitySound();
}
