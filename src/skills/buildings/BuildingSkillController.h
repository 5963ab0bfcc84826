#pragma once

#include "skills/casting/SkillControllerBase.h"

class UnitAnimationController;

// The skills of something that is no fighter: the flag, or a building in the town. It casts nothing by itself. Its owner sets the
// abilities, calls Init and then UsePassiveSkill; the active skill waits for a tap.
class BuildingSkillController : public SkillControllerBase {
 public:
  using SkillControllerBase::Init;
  virtual void Init() { CreateSkillModule(); }

  // These three do nothing outside a running battle.
  void UsePassiveSkill();
  void UseActiveSkill() override;
  void OnMouseDown() override { UseActiveSkill(); }

 protected:
  std::shared_ptr<ISkill> CreateModule(const DataAbility& ability, int sort) override;
  // The figure that moves when a skill is cast.
  virtual UnitAnimationController* Figure() const { return nullptr; }
};
