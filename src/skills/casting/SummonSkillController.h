#pragma once

#include "skills/casting/UnitSkillController.h"

// The controller of enemies and summons. There are many of them, so they run no routine: their attack step asks on every second frame,
// and they come to a decision about once a second.
class SummonSkillController : public UnitSkillController {
 public:
  // Only the frames in which the unit asks are counted, so this is half the time between two decisions.
  float rateCall = 0.5f;

  void Init(IClone& clone) override;
  void UseSkill() override;

 private:
  void Decide();

  float tmpRatecall_ = 0;
};
