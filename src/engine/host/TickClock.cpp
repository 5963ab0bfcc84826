#include "engine/host/TickClock.h"

#include "engine/core/Time.h"

namespace {

constexpr double kTick = 1.0 / Time::kFramesPerSecond;
// A screen of 60 Hz wakes the loop a little early or late each time. Without some tolerance that would give no tick and then two.
constexpr double kTolerance = kTick / 4;

}  // namespace

int TickClock::TakeDueTicks(double now) {
  const double late = now - nextTick_;
  if (late < -kTolerance) return 0;
  if (late >= kMostTicksAtOnce * kTick - kTolerance) {
    nextTick_ = now + kTick;
    return kMostTicksAtOnce;
  }
  const int ticks = 1 + static_cast<int>(std::max(0.0, late - kTolerance) / kTick);
  nextTick_ += ticks * kTick;
  return ticks;
}

double TickClock::SecondsUntilDue(double now) const { return nextTick_ - now > kTolerance ? nextTick_ - now : 0; }

float TickClock::ShareOfTick(double now) const {
  return static_cast<float>(std::clamp(1 - (nextTick_ - kTolerance - now) / kTick, 0.0, 1.0));
}
