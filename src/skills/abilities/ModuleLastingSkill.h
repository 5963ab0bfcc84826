#pragma once

#include "skills/casting/ModuleSkillBase.h"

// A skill that is never cast: it is in force from when its unit is set up until the unit leaves. A unit is set up before and after every
// battle, and only the module that was built last hears of its leaving, so taking effect must not add to what an earlier one did.
class ModuleLastingSkill : public ModuleSkillBase {
 public:
  using ModuleSkillBase::ModuleSkillBase;

  void Init() final;
  void UnitOnDisableCallback() final { Withdraw(); }
  bool IsReady() final { return false; }
  // Only shows that it is there, when the unit goes through its passives.
  void CastingSkill(bool isManualActiveSkill) final;

 private:
  void SkillExecute() final {}

  virtual void TakeEffect() = 0;
  virtual void Withdraw() = 0;
};
