#pragma once

#include "battle/units/CloneDataHeroUnit.h"
#include "skills/casting/HeroSkillController.h"

// A hero of either side, without equipment. The defender's face left.
class PVPCloneDataHeroUnit : public CloneDataHeroUnit {
 public:
  void Init(float level) override;
};

// Known to the automatic casting of its side.
class PVPHeroSkillController : public HeroSkillController {
 public:
  void Init(IClone& clone) override;
};

PVPCloneDataHeroUnit& AddPVPHero(Object& parent, UnitTag side);
