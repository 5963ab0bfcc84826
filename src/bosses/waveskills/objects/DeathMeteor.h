#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;

// A burning rock that falls on a point of the road, which glows from the moment that it sets out. One that is still in the air when the
// battle ends hurts nobody.
class DeathMeteor : public WaveSkillObjPool {
 public:
  static constexpr float airTimeTravel = 1.5f;
  static constexpr float groundTimeTravel = 3;

  Vec2 impactPos;
  // It is destroyed when its work is done.
  bool isNotPoolObj = false;

  // The bullet gives its picture, its effect and its start and hit sounds.
  explicit DeathMeteor(const DataBullet& look) : look_(look) {}

  // Sets out from above `impactPos`.
  void Init(const DamageData& damageData, float radius);
  void ReturnToPool() override;

 private:
  Routine Fall(DamageData hit, float radius);

  const DataBullet& look_;
  Ref<Object> warning_;
};

DeathMeteor& AddDeathMeteor(Object& parent, const DataBullet& look);
