#pragma once

#include "engine/core/Component.h"

// The town's mine. The game has none yet.
class MinerControl : public Component {
 public:
  static inline Ref<MinerControl> Instance;

  void ResumeWorker() {}
};
