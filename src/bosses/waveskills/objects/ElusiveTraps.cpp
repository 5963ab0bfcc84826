#include "bosses/waveskills/objects/ElusiveTraps.h"

#include "battle/damage/UnitUtility.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "engine/tween/Tween.h"

namespace {

constexpr float kLookSeconds = 0.7f, kSpringSeconds = 0.35f, kShutSeconds = 0.4f;

}  // namespace

void ElusiveTraps::Init(const DamageData& damageData, float radius) {
  Appear();
  StartRoutine(Lurk(damageData, radius));
}

Routine ElusiveTraps::Lurk(DamageData hit, float radius) {
  UnitList inReach;
  while (inReach.empty()) {
    co_await Seconds(kLookSeconds);
    const CollectDataAllUnit& units = *CollectDataAllUnit::Instance;
    inReach = units.FindTargetsNearBy(UnitTag::Player, object(), radius);
    std::erase(inReach, units.GetMyCastle(UnitTag::Player));
  }
  const Ref<StatsUnitController> victim = inReach.front();
  Tween::PunchScale(object(), {0.25f, -0.25f}, kSpringSeconds, 20);
  co_await Seconds(kSpringSeconds);
  Strike();
  UnitUtility::DirectTakeDamaged(victim, hit);
  co_await Seconds(kShutSeconds);
  ReturnToPool();
}
