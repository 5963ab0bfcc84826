/*
 * Turns the gap between two successive attacks of one side into rates; a side's first gap counts
 * from time zero, where lastTime starts.
 */
#include "battle/damage/AttackAnalyze.h"

#include <utility>

#include "engine/core/Time.h"

void AttackAnalyze::Attack(UnitTag unitTag) {
  Side& side = unitTag == UnitTag::Player ? left : right;
  const float duration = Time::Now() - std::exchange(side.lastTime, Time::Now());
  const float perSecond = duration > 0 ? 1 / duration : 0;
  side.duration = fmt::format("Duration: {:.3f}", duration);
  side.amountPerSec = fmt::format("Amount/Sec: {:.3f}", perSecond);
  side.amountPerMin = fmt::format("Amount/Min: {:.3f}", 60 * perSecond);
}
