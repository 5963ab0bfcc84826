#pragma once

#include "engine/core/Component.h"

// Covers the way to the arena and back, so that nobody sees a scene being built, and takes every tap meanwhile.
class SceneCurtain : public Component {
 public:
  static inline Ref<SceneCurtain> Instance;

  // Closes over these seconds, loads the scene alone, and opens when it is furnished. Does nothing while it is closed already.
  static void ChangeScene(std::string scene, float closingSeconds);

  void OnCreate() override { Instance = this; }

 private:
  Routine Travel(std::string scene, float closingSeconds);
};
