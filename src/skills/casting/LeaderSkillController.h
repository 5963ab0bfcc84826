#pragma once

#include <unordered_map>

#include "skills/casting/SummonSkillController.h"

// A leader first stands still to cast the passives that last the battle. From then on its attack step drives it, and it uses its active
// skill by itself whatever the player's switch says.
class LeaderSkillController : public SummonSkillController {
 public:
  // Counted time between two casts of a passive.
  float delayPassive = 0.8f;

  void Init(IClone& clone) override;
  void UseSkill() override;

 protected:
  Routine UseSkillIEnum() override;

 private:
  bool TakeAim(ISkill& skill, StatsUnitController*& target);
  void UsePassive(ISkill& skill);

  bool isSkillStart_ = false;
  // By skill id, so that a passive that is listed twice is not cast twice as often.
  std::unordered_map<std::string, float> count_;
};
