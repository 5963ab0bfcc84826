#pragma once

#include "skills/casting/ModuleSkillBase.h"

// Orders every walker of its side to make for the other castle for a while, past whoever stands in the way. A wave has no castle for the
// player's to storm: they would only stand still.
class ModuleSummonedCommandAbility : public ModuleSkillBase {
 public:
  ModuleSummonedCommandAbility(const DataAbility& ability, IClone& clone, int sort, float duration)
      : ModuleSkillBase(ability, clone, sort), duration_(duration) {}

  std::optional<std::string> UnmetSkillCondition() const override;
  void CastingSkill(bool isManualActiveSkill) override;

 private:
  void SkillExecute() override;

  const float duration_;
};
