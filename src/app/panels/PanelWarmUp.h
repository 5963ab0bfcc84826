#pragma once

#include "engine/core/Component.h"

// Opens each panel of the scene once, unseen, so that its first real opening has nothing left to set up.
class PanelWarmUp : public Component {
 public:
  void OnStart() override { StartRoutine(OpenEachOnce()); }

 private:
  static Routine OpenEachOnce();
};
