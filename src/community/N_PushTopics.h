#pragma once

#include "engine/core/Component.h"

// Subscribes the device to push messages. There are none yet, so no scene has one.
class N_PushTopics : public Component {
 public:
  static inline Ref<N_PushTopics> instance;

  void SubscribeDailyReward() {}
  void SubscribeLeaderboard() {}
};
