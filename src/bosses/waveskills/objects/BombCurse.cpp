#include "bosses/waveskills/objects/BombCurse.h"

#include "battle/damage/UnitUtility.h"
#include "battle/stats/StatsUnitController.h"
#include "engine/core/Time.h"

namespace {

constexpr float kFuseSeconds = 0.5f, kSmokeSeconds = 0.6f;
constexpr float kBlast = 1.5f;
constexpr int kMostVictims = 10;

}  // namespace

void BombCurse::Init(StatsUnitController& target, const DamageData& damageData, float radius) {
  object().localScale = {radius, radius};
  object().SetPosition(target.Position());
  Appear();
  StartRoutine(Burn(&target, damageData, radius));
}

Routine BombCurse::Burn(Ref<StatsUnitController> target, DamageData hit, float radius) {
  for (float burnt = 0; burnt < kFuseSeconds; burnt += Time::Delta()) {
    co_await NextFrame();
    // A fallen unit may come back as another.
    if (target && target->IsUnitDie()) target = nullptr;
    if (target) object().SetPosition(target->Position());
  }
  hit.damage_value *= kBlast;
  UnitUtility::TakeDamageAround(hit, object(), radius, kMostVictims);
  Strike();
  co_await Seconds(kSmokeSeconds);
  ReturnToPool();
}
