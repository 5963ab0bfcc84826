/*
 * Freezes the slowed enemies when cast, and once more when its unit is disabled. Freezable picks
 * the targets both for the cast condition and for the freezing itself, so the two follow the same
 * rule.
 */
#include "skills/abilities/status/ModuleFrostbiteAbility.h"

#include "app/helpers/JDebug.h"
#include "app/helpers/TryCatch.h"
#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "skills/status/ProcReceiver.h"

void ModuleFrostbiteAbility::Init() {
  ModuleSkillBase::Init();
  // Comes after the base Init, so it overrides the cooldown left there and the first cast needn't
  // wait.
  SetCooldownTimeLeft(0);
}

std::optional<std::string> ModuleFrostbiteAbility::UnmetSkillCondition() const {
  if (!Freezable().empty()) return std::nullopt;
  return "No slowed foe to freeze";
}

void ModuleFrostbiteAbility::CastingSkill(bool isManualActiveSkill) {
  // Without a slowed enemy the cast doesn't even begin.
  if (IsReady() && IsSkillCondition()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleFrostbiteAbility::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  FreezeTheSlowed();
  ParticleManager::InstantiateParticle(Effect("skills/snap"), clone().object());
  PlayAbilitySound();
}

UnitList ModuleFrostbiteAbility::Freezable() const {
  // Starts from the enemies open to a freeze, then drops those that aren't slowed.
  UnitList enemies = CollectDataAllUnit::Instance->GetListTargetOpenTo(kFreeze.proc, clone().UnitTag());
  std::erase_if(enemies, [](const StatsUnitController* enemy) { return !enemy->procReceiver()->IsProc(ProcAttack::Slow); });
  return enemies;
}

void ModuleFrostbiteAbility::FreezeTheSlowed() const {
  const DamageData frost = FormulaCalculate::DamageDataOutput(*statsUnitController(), 0, {kFreeze});
  // The list is made again here, since a slow may have ended after the cast began.
  for (const StatsUnitController* enemy : Freezable()) {
    JDebug::SetMessage("Add Frostbit Freeze");
    TryCatch("[#Loop01.1]", "ChangeProcSlowedOnTarget On Frostbite ", [&] { enemy->procReceiver()->AddProc(frost); });
    enemy->procReceiver()->OnHitTaken(frost);
    ParticleManager::InstantiateParticle(Effect("skills/snap"), enemy->object());
  }
}
