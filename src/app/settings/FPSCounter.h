#pragma once

#include <array>
#include <chrono>
#include <optional>

#include "engine/core/Component.h"

class Text;

// Counts the pictures that really reach the screen, for testers and for the device report. It takes a sample in every second of game
// time, averages `avgRange` of them, and keeps the last ten averages.
class FPSCounter : public Component {
 public:
  static inline Ref<FPSCounter> Instance;

  int avgRange = 30;
  Ref<Text> fpsTxt;

  int FPS() const { return fps_; }
  int FPSAVG() const { return average_; }
  // Averages that have not been taken yet count as 0.
  int GetAVGFrameRateInGame() const;

  // With the real time and the game time since the picture before.
  void CountPicture(float realSeconds, float gameSeconds);

  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  void OnDraw();

  int fps_ = 100;
  int average_ = 0;
  float timeCollect_ = 0;
  int sampleSum_ = 0;
  int sampleCount_ = 0;
  std::array<int, 10> averages_{};
  size_t indexAVG_ = 0;
  std::optional<std::chrono::steady_clock::time_point> lastPicture_;
  float lastGameTime_ = 0;
};
