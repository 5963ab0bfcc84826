#pragma once

#include "engine/core/Component.h"

// The player's guild. The game has none yet.
class Guild : public Component {
 public:
  static inline Ref<Guild> Instance;

  void GuildWaveEnd(bool /*isWin*/) {}
};
