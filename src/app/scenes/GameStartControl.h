#pragma once

#include <vector>

#include "engine/core/Component.h"

// Whether this device has seen the story to its end.
bool IsIntroComplete();
void SetIntroComplete(bool complete);

// Keeps the main scene out of sight while the story is told, and hands it to the player afterwards.
class GameStartControl : public Component {
 public:
  static inline Ref<GameStartControl> Instance;

  std::vector<Ref<Object>> closeObjOnIntroList;

  void SetObjOnStart(bool value);

  void OnCreate() override { Instance = this; }
};
