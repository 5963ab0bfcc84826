#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;

// Lies on the road until one of the player's walkers comes near, and bites that one.
class ElusiveTraps : public WaveSkillObjPool {
 public:
  explicit ElusiveTraps(const DataBullet& look) : WaveSkillObjPool(look) {}

  void Init(const DamageData& damageData, float radius);

 private:
  Routine Lurk(DamageData hit, float radius);
};
