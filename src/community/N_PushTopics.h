#pragma once

#include <string>

#include "player/saving/IFetchData.h"

// Subscribes the player to the server's messages: to those for everybody at once, and to the others as their windows open up. It outlives
// the scenes.
class N_PushTopics : public FetchDataBase {
 public:
  static inline Ref<N_PushTopics> instance;
  static constexpr auto TOPIC_ALL = "/topics/all", TOPIC_DAILY = "/topics/daily", TOPIC_LEADERBOARD = "/topics/leaderboard";

  // The server has said yes in this run. Until then every call asks again.
  bool isSubAll = false, isSubDaily = false, isSubLeaderboard = false;

  void SubscribeAll() { Subscribe(TOPIC_ALL, &N_PushTopics::isSubAll); }
  void SubscribeDailyReward() { Subscribe(TOPIC_DAILY, &N_PushTopics::isSubDaily); }
  void SubscribeLeaderboard() { Subscribe(TOPIC_LEADERBOARD, &N_PushTopics::isSubLeaderboard); }

  void OnCreate() override;
  // Only now is the player sure to be signed in.
  void OnClodDataLoaded() override { SubscribeAll(); }

 private:
  void Subscribe(const std::string& topic, bool N_PushTopics::* isSubscribed);
};
