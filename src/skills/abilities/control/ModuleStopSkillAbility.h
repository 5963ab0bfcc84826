#pragma once

#include "skills/casting/ModuleSkillBase.h"

class DataDebuffStopSkillAbility;

// Keeps a group of the other side from attacking and casting for a while. It acts at once, and for free.
class ModuleStopSkillAbility : public ModuleSkillBase {
 public:
  ModuleStopSkillAbility(const DataDebuffStopSkillAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool isManualActiveSkill) override;

 private:
  void SkillExecute() override;

  const DataDebuffStopSkillAbility& stop_;
};
