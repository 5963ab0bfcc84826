#include "skills/abilities/castle/ModuleRepairCastleSkill.h"

#include <cmath>

#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "skills/casting/ConditionTriggerController.h"
#include "skills/effects/AuraVFXControl.h"

namespace {

constexpr float kUsualPercentExecute = 70;

}  // namespace

ModuleRepairCastleSkill::ModuleRepairCastleSkill(const DataRepairCastleAbility& ability, IClone& clone, int sort)
    : ModuleSkillBase(ability, clone, sort), percentExecute_(ability.percentExecute == 0 ? kUsualPercentExecute : ability.percentExecute) {}

void ModuleRepairCastleSkill::CastingSkill(bool isManualActiveSkill) {
  if (IsSkillCondition()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

std::optional<std::string> ModuleRepairCastleSkill::UnmetSkillCondition() const {
  if (!ConditionTriggerController::IsCastlePlayerHPMore(clone().UnitTag(), percentExecute_)) return std::nullopt;
  return fmt::format("HP Castle is more {} %", percentExecute_);
}

void ModuleRepairCastleSkill::SkillExecute() {
  state_ = StateSkill::End;
  const StatsUnitController* castle = CollectDataAllUnit::Instance->GetMyCastle(clone().UnitTag());
  if (!castle) return;
  castle->takeDamaged()->UnitForcePercentDamaged(std::floor(-dataSkillCurrent().percentSkillDamageBase), true);
  if (AuraVFXControl* aura = clone().AuraVFXControl()) aura->ActivateCastleHealAura(castle->Position(), castle->unitTag);
  PlayAbilitySound();
}
