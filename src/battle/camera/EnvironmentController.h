#pragma once

#include <map>
#include <vector>

#include "engine/core/Component.h"

class Backdrop;
class SpriteRenderer;
struct BossCave;
struct Landscape;

enum class EnvironmentBackground { Default, Cave, Land };

// Chooses what lies behind the battle: the meadow, a cave or a far land by the kind of battle, and over the meadow a bright day for the
// fight and a late sun between two of them.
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
  // From the sky to the nearest grass.
  std::vector<Ref<Backdrop>> landLayers;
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
  // Moves the battle to a land of the world map, until the battle mode is another.
  void SetLandscape(const Landscape& look);

 private:
  void TurnSun(float late);
  void ShowSun(float late);

  float late_ = 1;
  Ref<Object> weather_;
};
