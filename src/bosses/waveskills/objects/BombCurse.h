#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;
class StatsUnitController;

// A bomb that sticks to a unit and goes off half a second later, wherever the unit has got to or has fallen.
class BombCurse : public WaveSkillObjPool {
 public:
  explicit BombCurse(const DataBullet& look) : WaveSkillObjPool(look) {}

  void Init(StatsUnitController& target, const DamageData& damageData, float radius);

 private:
  Routine Burn(Ref<StatsUnitController> target, DamageData hit, float radius);
};
