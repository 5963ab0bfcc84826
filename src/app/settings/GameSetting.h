#pragma once

#include "engine/core/Component.h"

enum class GraphicSetting { Default, Low, High };

// How this build treats the device, before the player's own settings have their say.
class GameSetting : public Component {
 public:
  static inline Ref<GameSetting> Instance;

  bool isLockFPS = true;
  // Lock to the display's refresh rate rather than to `fpsLock`.
  bool isAdditiveDeviceLockFPS = false;
  int fpsLock = 60;
  GraphicSetting graphicSetting = GraphicSetting::Default;

  void OnCreate() override;
};

// Frees the pictures that are not in use when the system runs short of memory.
class LowMemoryHandle : public Component {
 public:
  void OnStart() override;
  void OnLowMemory();
};
