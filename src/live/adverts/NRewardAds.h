#pragma once

#include "engine/core/Component.h"
#include "live/adverts/Adverts.h"

// Keeps a rewarded video loaded, and runs a caller's action once the player has watched it. Grant the bonus in that action and nowhere
// else.
class NRewardAds : public Component {
 public:
  // Made at its first use and kept from scene to scene. Until it has a network, no video is ever ready.
  static NRewardAds& Instance();

  void Initialize(Ref<Adverts> network);
  void RequestRewardBasedVideo();

  // When the answer is no, a video is on its way for the next time.
  bool CheckRewardReady();
  // Replaces the action of the last request. Without a loaded video it only starts a load.
  void ShowRewardBasedVideo(std::function<void()> callBack);
  // The same for a button: tells the player when there is nothing to watch.
  void ShowOrRefuse(std::function<void()> callBack);

 private:
  void OnRewardEarned(double amount, const std::string& type);
  void OnClosed();
  void OnPaid(const Adverts::Revenue& revenue);
  Routine Reward();

  Ref<Adverts> network_;
  std::function<void()> callBackReward_;
};
