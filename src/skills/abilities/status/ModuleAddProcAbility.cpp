/*
 * Lends a status effect through AddedProc, in two ways. A unit's skill lends it when it executes
 * and takes it back when the unit is disabled. A building's skill lends it, hands itself to its
 * controller, and takes it back in its routine once procTimeDuration_ seconds have passed.
 */
#include "skills/abilities/status/ModuleAddProcAbility.h"

#include <algorithm>

#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"

void ModuleAddProcAbility::CastingSkill(bool isManualActiveSkill) {
  if (IsReady()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleAddProcAbility::SkillExecute() {
  // Set before the phase check, so the skill also ends when the battle is no longer running.
  state_ = StateSkill::End;
  if (!GameState::IsPlaying()) return;
  added_.ChangeProc(true, clone().UnitTag());
  PlayAbilitySound();
}

// Needs the same tag as the lending, or another side's group would be searched.
void ModuleAddProcAbility::UnitOnDisableCallback() { added_.ChangeProc(false, clone().UnitTag()); }

ModuleVirusAbility::ModuleVirusAbility(const DataAbility& ability, IClone& clone, int sort)
    : ModuleAddProcAbility(ability, clone, sort,
                           {kPoison, {.addOnGroup = BuffTargetGroup::Hero, .addAbilityTypes = {AbilityType::NormalAttack}}}) {}

ModuleAddProcAbilityBuilding::ModuleAddProcAbilityBuilding(const DataAddProcAbility& ability)
    : ModuleSkillBuildingBase(ability),
      added_(ability.proc, ability.dataProcAbility),
      procTimeDuration_(ability.dataProcAbility.procTimeDuration) {}

// The flag's price doubles with each use, and may outgrow what must be in hand.
bool ModuleAddProcAbilityBuilding::CostCheck() {
  const DataTypeSkill& skill = dataSkillCurrent();
  if (skill.costType == CostType::None) return true;
  // With a base cost of 50, 500 must be in hand; once four doublings have made the price 800, 800
  // must be.
  return CurrencyStorages::Instance->CheckEnoughCurrency(skill.costType, std::max(kCostsInHand * skill.costBase, currentSkillCost()));
}

void ModuleAddProcAbilityBuilding::SkillExecute() {
  added_.ChangeProc(true);
  MyController()->ModuleSkillCallBack(shared_from_this());
}

Routine ModuleAddProcAbilityBuilding::CallBackFromMyControllerRoutine() {
  co_await Seconds(procTimeDuration_);
  added_.ChangeProc(false);
}
