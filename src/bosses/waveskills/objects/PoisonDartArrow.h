#pragma once

#include "battle/damage/DamageData.h"
#include "bosses/waveskills/objects/WaveSkillObjPool.h"

class DataBullet;

// A dart that flies in an arc to a point of the road. Its bullet gives its speed and the height of the arc.
class PoisonDartArrow : public WaveSkillObjPool {
 public:
  explicit PoisonDartArrow(const DataBullet& look) : WaveSkillObjPool(look) {}

  void Init(Vec2 startPos, Vec2 endPos, const DamageData& damageData, float radius, int amountTargets);

  // Where it is after that share of its way.
  static Vec2 PointOnArc(Vec2 start, Vec2 end, float height, float share) {
    return start + (end - start) * share + Vec2{0, 4 * height * share * (1 - share)};
  }

 private:
  Routine Fly(Vec2 start, Vec2 end, DamageData hit, float radius, int amountTargets);
};
