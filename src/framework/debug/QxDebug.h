#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "engine/data/Enum.h"
#include "framework/core/QxSingleton.h"

class QxDebugCanvas;

ENUM(DebugProfile, None, Profile1, Profile2, Profile3, Profile4, Profile5);

// The debug switch. If it is on when this is first used, it brings the debug canvas.
class QxDebug : public QxSingleton<QxDebug> {
 public:
  static inline bool IsActive = true;
  static inline Ref<QxDebugCanvas> debugCanvas;

  DebugProfile debugProfile = DebugProfile::None;

  static bool IsProfile(DebugProfile profile) { return Singleton().debugProfile == profile; }
  static void AddToDebugCanvas(std::string message);

 protected:
  void OnInitialize() override;
};
