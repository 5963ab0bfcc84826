#pragma once

#include "skills/casting/ModuleSkillBase.h"

class DataJumpWaveAbility;

// Ends the battle as won, without its pay, and goes on some waves. It cools down in waves rather than in seconds, and its button
// counts those.
class ModuleJumpWaveSkill : public ModuleSkillBase {
 public:
  ModuleJumpWaveSkill(const DataJumpWaveAbility& ability, IClone& clone, int sort);

  float CooldownTimeLeft() const override;
  float CooldownTime() const override;
  bool IsReady() override { return IsSkillCondition() && ModuleSkillBase::IsReady(); }
  std::optional<std::string> UnmetSkillCondition() const override;
  void CastingSkill(bool isManualActiveSkill) override;

 private:
  void SkillExecute() override;

  const DataJumpWaveAbility& jump_;
};
