#pragma once

#include "engine/core/Component.h"

// Lets three groups of chatty lines into the developer console.
class JDebugManager : public Component {
 public:
  static inline Ref<JDebugManager> Instance;

  bool isShowWaveCoin = false;
  bool isShowSessionStatus = false;
  bool isShowSaveStatus = false;

  static bool ShowsSaves() { return Instance && Instance->isShowSaveStatus; }
  static bool ShowsSessions() { return Instance && Instance->isShowSessionStatus; }

  void OnCreate() override { Instance = this; }
};
