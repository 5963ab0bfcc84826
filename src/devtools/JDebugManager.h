#pragma once

#include "engine/core/Component.h"

// Lets three groups of chatty lines into the developer console.
class JDebugManager : public Component {
 public:
  static inline Ref<JDebugManager> Instance;

  bool isShowWaveCoin = false;
  bool isShowSessionStatus = false;
  bool isShowSaveStatus = false;

  void OnCreate() override { Instance = this; }
};
