#include "skills/abilities/castle/ModuleCastleBarrier.h"

#include "app/helpers/Extension.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "definitions/formulas/FormulaSkill.h"
#include "skills/effects/ActiveSkillVFXControl.h"

ModuleCastleBarrier::ModuleCastleBarrier(const DataCastleBarrierAbility& ability, IClone& clone, int sort)
    : ModuleLastingSkill(ability, clone, sort), percentRegenRate_(ability.percentRegenRate) {}

CastleUnit* ModuleCastleBarrier::MyCastle() const {
  if (Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return nullptr;
  const StatsUnitController* castle = CollectDataAllUnit::Instance->GetMyCastle(clone().UnitTag());
  return castle ? castle->object().Get<CastleUnit>() : nullptr;
}

void ModuleCastleBarrier::TakeEffect() {
  CastleUnit* castle = MyCastle();
  if (!castle) return;
  const DataTypeSkill& skill = dataSkillCurrent();
  const float health = statsUnitController()->GetStatOnBattle(ModifyStatsType::HP);
  const float barrier = FormulaSkill::AddCastleBarrier(health, skill.additonalSkillDamageBase, skill.percentSkillDamageBase);
  castle->SetBarrierCastle(barrier, barrier * percentRegenRate_, true);

  if (!GameState::IsPlaying()) return;
  clone().UnitAnimationController()->AnimationCasting();
  clone().ActiveSkillVFXControl()->ActivateCastleAuraVFX(castle->object().Position());
  PlayAbilitySound();
}

void ModuleCastleBarrier::Withdraw() {
  if (CastleUnit* castle = MyCastle()) castle->SetBarrierCastle(1, 0, false);
}
