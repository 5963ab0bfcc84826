#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;

// A burning rock that falls on a point of the road, which glows from the moment that it sets out.
class DeathMeteor : public WaveSkillObjPool {
 public:
  static constexpr float airTimeTravel = 1.5f;
  static constexpr float groundTimeTravel = 3;

  Vec2 impactPos;
  // It is destroyed when its work is done.
  bool isNotPoolObj = false;

  explicit DeathMeteor(const DataBullet& look) : WaveSkillObjPool(look) {}

  // Sets out from above `impactPos`.
  void Init(const DamageData& damageData, float radius);
  void ReturnToPool() override;

 private:
  Routine Fall(DamageData hit, float radius);

  Ref<Object> warning_;
};
