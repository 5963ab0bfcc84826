#pragma once

#include <map>

#include "engine/core/Component.h"

class Backdrop;
class SpriteRenderer;
struct BossCave;

enum class EnvironmentBackground { Default, Cave };

// Chooses what lies behind the battle: the meadow or a cave by the kind of battle, and over the meadow a bright day for the fight and a
// late sun between two of them.
class EnvironmentController : public Component {
 public:
  static inline Ref<EnvironmentController> Instance;

  std::map<EnvironmentBackground, Ref<Object>> envs;
  EnvironmentBackground currentEnv = EnvironmentBackground::Default;
  // All backgrounds.
  Ref<Object> bg;
  // The late sun's sky lies over the day's, and its warm light over castle and field.
  Ref<Backdrop> daySky, lateSky, lateLight;
  Ref<SpriteRenderer> cave, caveWall;
  // Covers the world.
  Ref<Backdrop> blackPlate;

  void OnCreate() override;
  void OnStart() override;

  // One that the scene lacks counts as Default.
  void SetEnvironmentTo(EnvironmentBackground envBg);
  // By the battle mode.
  void SetEnvironment();
  void WorldMapOpening(bool isOpening);
  // The world is dark at once and comes back slowly, which hides a change of background.
  void FadeBlackPlate();
  // Makes the cave that of a world boss, with what drifts through its air.
  void SetOpenVFXWB(const BossCave& look);
  void SetCloseVFXWB();

 private:
  void TurnSun(float late);
  void ShowSun(float late);

  float late_ = 1;
  Ref<Object> weather_;
};
