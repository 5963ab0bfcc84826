#pragma once

#include <cstdint>

// A frame is always 1/60 s of game time, or none while the game is paused, so a battle is the same at every speed and on every
// machine. Real time advances in ticks of 1/60 s; the time scale says how many frames a tick has: at 1.5, one and two in turn.
class Time {
 public:
  static constexpr int kFramesPerSecond = 60;
  static constexpr float kStep = 1.f / kFramesPerSecond;

  // 0 pauses: frames go on, but no game time passes in them.
  static inline float scale = 1;

  static int64_t Frame() { return frame_; }

  // Seconds of game time in this frame, and since the start.
  static float Delta() { return delta_; }
  static float Now() { return static_cast<float>(steps_) / kFramesPerSecond; }
  // Game time as a count of frames: exact however long the game runs.
  static int64_t Steps() { return steps_; }

  // The same in real time, which no pause stops. The frames of a tick share its 1/60 s.
  static float RealDelta() { return realDelta_; }
  static double RealNow() { return realNow_; }

 private:
  friend class Engine;

  static inline int64_t frame_ = 0;
  static inline int64_t steps_ = 0;
  static inline float delta_ = 0;
  static inline float realDelta_ = 0;
  static inline double realNow_ = 0;
};
