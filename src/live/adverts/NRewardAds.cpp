#include "live/adverts/NRewardAds.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UINotificationManager.h"
#include "cloud/Cloud.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "engine/core/Scenes.h"

NRewardAds& NRewardAds::Instance() {
  static Ref<NRewardAds> instance;
  if (!instance) instance = &Scenes::Survivors().AddChild<NRewardAds>("NRewardAds");
  return *instance;
}

void NRewardAds::Initialize(Ref<Adverts> network) {
  JDebug::SetMessage("Adverts Initialize");
  network_ = network;
  network->Loaded.Add(this, [] { JDebug::SetMessage("HandleRewardBasedVideoLoaded event received"); });
  network->FailedToLoad.Add(this, [](const std::string& message) {
    JDebug::SetMessage("HandleRewardBasedVideoFailedToLoad event received with message: " + message);
  });
  network->Opening.Add(this, [] {
    JDebug::SetMessage("HandleRewardBasedVideoOpened event received");
    IfPresent(&CloudAnalyticsLogController::LogRewardOnOpen);
  });
  network->RewardEarned.Add(this, &NRewardAds::OnRewardEarned);
  network->Closed.Add(this, &NRewardAds::OnClosed);
  network->Paid.Add(this, &NRewardAds::OnPaid);
  RequestRewardBasedVideo();
}

void NRewardAds::RequestRewardBasedVideo() {
  if (network_ && network_->VideoState() == Adverts::State::Empty) network_->Load();
}

bool NRewardAds::CheckRewardReady() {
  RequestRewardBasedVideo();
  return network_ && network_->VideoState() == Adverts::State::Loaded;
}

void NRewardAds::ShowRewardBasedVideo(std::function<void()> callBack) {
  callBackReward_ = std::move(callBack);
  CheckRewardReady() ? network_->Show() : JDebug::SetMessage("Reward based video ad is not ready yet");
}

void NRewardAds::ShowOrRefuse(std::function<void()> callBack) {
  if (CheckRewardReady()) return ShowRewardBasedVideo(std::move(callBack));
  Refuse("Reward not ready");
}

void NRewardAds::OnRewardEarned(double amount, const std::string& type) {
  StartRoutine(Reward());
  JDebug::SetMessage(fmt::format("HandleRewardBasedVideoRewarded event received for {} {}", amount, type));
  RequestRewardBasedVideo();
}

// In real time, because the panels that offer adverts pause a battle.
Routine NRewardAds::Reward() {
  const std::function<void()> reward = std::exchange(callBackReward_, {});
  co_await RealSeconds(0.1f);
  if (reward) reward();
}

void NRewardAds::OnClosed() {
  JDebug::SetMessage("HandleRewardBasedVideoClosed event received");
  RequestRewardBasedVideo();
}

void NRewardAds::OnPaid(const Adverts::Revenue& revenue) {
  JDebug::SetMessage("HandleRewardBasedVideoPaid event received");
  IfPresent(&CloudAnalyticsLogController::LogRewardOnPaid);
  const std::string micros = std::to_string(revenue.valueMicros);
  cloud::Get().analytics.LogEvent(
      "paid_ad_impression", {{"valueMicros", micros}, {"currency", revenue.currency}, {"precision", revenue.precision}, {"value", micros}});
}
