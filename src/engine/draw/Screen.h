#pragma once

#include <optional>

#include "engine/math/Rect.h"

// What the game is shown on, and how well. Without a window it is a screen of the design size that nobody looks at.
class Screen {
 public:
  static constexpr Vec2 kDesignSize{1920, 1080};

  // In pixels. The window sets them; so may tests and plays.
  static Vec2 Size() { return state_.size; }
  static void SetSize(Vec2 size);
  // The part that no notch or rounded corner covers.
  static Rect SafeArea() { return state_.safeArea.value_or(Rect{0, 0, state_.size.x, state_.size.y}); }
  static void SetSafeArea(Rect area) { Change().safeArea = area; }
  static int RefreshRate() { return state_.refreshRate; }
  static void SetRefreshRate(int rate) { Change().refreshRate = rate; }

  // Whether pictures are made, for a window or for files. A run without any can spare itself all that is only for looks.
  static bool IsWatched() { return state_.isWatched; }
  static void SetWatched(bool isWatched) { Change().isWatched = isWatched; }

  // Pixels per design pixel, such that the whole design size fits.
  static float Scale();

  // The most pictures a second; 0 or less for as many as there are ticks. The game itself runs at the same speed whatever this is.
  static int TargetFrameRate() { return state_.targetFrameRate; }
  static void SetTargetFrameRate(int rate) { Change().targetFrameRate = rate; }
  // The world is drawn at this share of the screen's resolution (0.25 to 1). The interface always stays sharp.
  static float RenderScale() { return state_.renderScale; }
  static void SetRenderScale(float scale);
  // The player's choice, 0 being the lowest, for whatever can do with less.
  static int QualityLevel() { return state_.qualityLevel; }
  static void SetQualityLevel(int level) { Change().qualityLevel = level; }

 private:
  struct State {
    Vec2 size;
    std::optional<Rect> safeArea;
    int refreshRate;
    int targetFrameRate;
    float renderScale;
    int qualityLevel;
    bool isWatched;
    bool changed;
  };
  static constexpr State kInitial{kDesignSize, {}, 60, 60, 1, 2, false, false};

  static State& Change();

  static inline State state_ = kInitial;
};
