#pragma once

#include "skills/buildings/ModuleSkillBuildingBase.h"

// Hands the ability's buff to its group.
class BuildingBuff : public ModuleSkillBuildingBase {
 public:
  using ModuleSkillBuildingBase::ModuleSkillBuildingBase;

 private:
  void SkillExecute() override;
};
