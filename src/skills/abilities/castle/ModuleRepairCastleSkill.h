#pragma once

#include "skills/casting/ModuleSkillBase.h"

class DataRepairCastleAbility;

// Gives the castle a share of its full health back, but only when it is badly hurt, so that no mana is wasted on a scratch.
class ModuleRepairCastleSkill : public ModuleSkillBase {
 public:
  ModuleRepairCastleSkill(const DataRepairCastleAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool isManualActiveSkill) override;
  std::optional<std::string> UnmetSkillCondition() const override;

 private:
  void SkillExecute() override;

  float percentExecute_;
};
