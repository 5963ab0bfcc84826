#include "bosses/waveskills/objects/ColdFeet.h"

#include "battle/damage/UnitUtility.h"

namespace {

constexpr float kWarningSeconds = 0.5f, kLingerSeconds = 0.7f;
constexpr int kMostFrozen = 3;

}  // namespace

void ColdFeet::Init(const DamageData& damageData, float radius) {
  object().localScale = {radius, radius};
  Appear();
  StartRoutine(Snap(damageData, radius));
}

Routine ColdFeet::Snap(DamageData hit, float radius) {
  co_await Seconds(kWarningSeconds);
  UnitUtility::TakeDamageAround(hit, object(), radius, kMostFrozen);
  Strike();
  co_await Seconds(kLingerSeconds);
  ReturnToPool();
}
