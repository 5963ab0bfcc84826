#pragma once

// Says how many ticks of 1/60 s have fallen due. A slow machine catches up with several ticks between two pictures, but only with a few:
// time that it cannot make up is dropped, or each late picture would make the next one later still.
class TickClock {
 public:
  static constexpr int kMostTicksAtOnce = 5;

  // Times are seconds of a steady clock.
  explicit TickClock(double now) : nextTick_(now) {}

  int TakeDueTicks(double now);
  double SecondsUntilDue(double now) const;
  // How far it is from the last tick to the next, from 0 to 1.
  float ShareOfTick(double now) const;

 private:
  double nextTick_;
};
