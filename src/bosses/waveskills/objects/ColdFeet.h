#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;

// Frost gathers on the road, and half a second later ice shoots out of it.
class ColdFeet : public WaveSkillObjPool {
 public:
  explicit ColdFeet(const DataBullet& look) : WaveSkillObjPool(look) {}

  void Init(const DamageData& damageData, float radius);

 private:
  Routine Snap(DamageData hit, float radius);
};
