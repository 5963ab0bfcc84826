/*
 * Runs the shared cast of flag and building skills: check, animate, pay, start the cooldown, then
 * apply the subclass's effect, all within one call. Readiness is kept as a point on the game's
 * clock, so nothing has to count down each frame, which is why Cooldown is empty.
 */
#include "skills/buildings/ModuleSkillBuildingBase.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/damage/DamageData.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ISkillControl.h"

ModuleSkillBuildingBase::ModuleSkillBuildingBase(const DataAbility& ability) : ability_(ability), data_(ability.GetData()) {}

void ModuleSkillBuildingBase::SetMyController(ISkillControl* controller) { controller_ = controller; }

// Puts the price back to its base, so a change made with ModifySkillCost must come after this.
void ModuleSkillBuildingBase::Init() {
  currentSkillCost_ = data_.costBase;
  nextReadyTime_ = 0;
}

// The checks come before any side effect, so a refused cast changes nothing. Price and cooldown
// are settled before SkillExecute runs, so the effect already sees the skill as used.
void ModuleSkillBuildingBase::CastingSkill(bool /*isManualActiveSkill*/) {
  if (!GameState::IsPlaying() || !IsReady() || !CostCheck() || !IsSkillCondition()) return;
  AnimationExecute();
  SkillUsed();
  SkillExecute();
}

void ModuleSkillBuildingBase::AnimationExecute() const {
  if (!animationController) return;
  if (ability_.animationSkill == Animation::Idle) animationController->AnimationIdle();
  if (ability_.animationSkill == Animation::Casting) animationController->AnimationCasting();
  if (ability_.animationSkill == Animation::Attack) animationController->AnimationAttackWithPriority();
}

void ModuleSkillBuildingBase::SkillUsed() {
  if (data_.costType != CostType::None) {
    const int price = JMath::JRoundToInt(currentSkillCost_);
    CurrencyStorages::Instance->PayCostCurrency(data_.costType, price);
    JDebug::SetMessageColor(fmt::format("PayCostSkill : {}", price), JDebug::kCyan);
  }
  SetCooldownTimeLeft(CooldownTime());
}

float ModuleSkillBuildingBase::CooldownTimeLeft() const { return static_cast<float>(std::max(nextReadyTime_ - Time::Now(), 0.0)); }

void ModuleSkillBuildingBase::SetCooldownTimeLeft(float seconds) { nextReadyTime_ = static_cast<double>(Time::Now()) + seconds; }

// Without isUseCooldownDuration, coolDownBase is a rate that is first converted to seconds. A
// result of zero or less becomes 1 second, which also keeps OneUnitCooldownTimeLeft from dividing
// by zero.
float ModuleSkillBuildingBase::CooldownTime() const {
  const float wait = data_.isUseCooldownDuration ? data_.coolDownBase : FormulaCalculate::ConvertTimesToSec(data_.coolDownBase);
  return wait > 0 ? wait : 1;
}

bool ModuleSkillBuildingBase::CostCheck() {
  return data_.costType == CostType::None || CurrencyStorages::Instance->CheckEnoughCurrency(data_.costType, currentSkillCost_);
}

// Starts from the base price, so repeated changes replace each other and don't pile up: base 100,
// mult 0.8 and add 5 give 85.
void ModuleSkillBuildingBase::ModifySkillCost(float add, float mult) {
  if (add != 0 || mult != 1) currentSkillCost_ = std::rint(data_.costBase * mult + add);
}
