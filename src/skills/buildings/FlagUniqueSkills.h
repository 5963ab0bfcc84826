#pragma once

#include "skills/buildings/ModuleSkillBuildingBase.h"

// Freezes every enemy on the field.
class FlagUniqueSkillFrozen : public ModuleSkillBuildingBase {
 public:
  using ModuleSkillBuildingBase::ModuleSkillBuildingBase;

  static constexpr DataTypeProc kFrost{ProcAttack::Freeze, 50, 5};

  std::optional<std::string> UnmetSkillCondition() const override;

 private:
  void SkillExecute() override;
};

// Takes a share of what health every enemy on the field has left, past all defence.
class FlagUniqueSkillBloodLord : public ModuleSkillBuildingBase {
 public:
  using ModuleSkillBuildingBase::ModuleSkillBuildingBase;

  std::optional<std::string> UnmetSkillCondition() const override;

 private:
  void SkillExecute() override;
};
