#pragma once

#include "bosses/skills/ModuleBossSkillBase.h"
#include "skills/abilities/ModuleSummonSkill.h"

// The skills of a boss that need no target.

// The strength comes half a second after the roar, and the cast lasts until then.
class ModuleBossBuffSkill : public ModuleSkillBase, ModuleBossSkillBase {
 public:
  ModuleBossBuffSkill(const DataBossAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool /*isManualActiveSkill*/) override { BeginCast(); }
  bool IsReady() override { return true; }
  Routine CallBackFromMyControllerRoutine() override;

 private:
  void Beat(int /*beat*/) override {}
  void AfterLastBeat() override { StartMyRoutine(); }
  void SkillExecute() override;
};

// All helpers of a cast come at once. It counts those it has ever called, and past its cap a cast still brings one.
class ModuleWoldBossSummonSkillBase : public ModuleSummonSkill, ModuleBossSkillBase {
 public:
  ModuleWoldBossSummonSkillBase(const DataBossAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool /*isManualActiveSkill*/) override { BeginCast(); }
  bool IsReady() override { return true; }

 private:
  void Beat(int beat) override;
  void PlayAbilitySound() const override {}

  int summoned_ = 0;
};
