#include "skills/casting/SummonSkillController.h"

#include "app/helpers/ExtensionTime.h"
#include "battle/field/UnitContracts.h"
#include "skills/casting/ExtensionSkill.h"

void SummonSkillController::Init(IClone& clone) {
  SkillControllerBase::Init(clone);
  tmpRatecall_ = 0;
}

void SummonSkillController::UseSkill() {
  if (ExtensionTime::IsSkipFrame(2)) return;
  if (tmpRatecall_ < rateCall) {
    tmpRatecall_ += Time::Delta();
    return;
  }
  tmpRatecall_ = 0;
  if (!isStopAllSkill && !IsBusy()) Decide();
}

void SummonSkillController::Decide() {
  StatsUnitController* target = AbleTarget().UnitTarget();
  for (const auto& skill : skills_) {
    if (!IsUsable(*skill)) continue;
    if (ExtensionSkill::IsOffensive(*skill)) {
      if (!ExtensionSkill::IsAlive(target)) return;
      skill->SetTarget(target);
    }
    if (TryCast(*skill, target)) return;
  }
}
