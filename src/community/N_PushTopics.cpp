#include "community/N_PushTopics.h"

#include "cloud/Cloud.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/SaveDataController.h"

void N_PushTopics::OnCreate() {
  instance = this;
  cloud::Get().push.OnMessage(
      [](const std::string& topic, const std::string& /*text*/) { Log::Info("Received a new message from: {}", topic); });
  SaveDataController::RegisterFetchData(this, LoadOrder::kAnalytics);
}

void N_PushTopics::Subscribe(const std::string& topic, bool N_PushTopics::* isSubscribed) {
  if (this->*isSubscribed) return Log::Info("sub push - {} - already", topic.substr(topic.rfind('/') + 1));
  cloud::Get().push.Subscribe(topic, [self = Ref<N_PushTopics>(this), topic, isSubscribed](const cloud::Outcome& outcome) {
    if (!self) return;
    bool& flag = self.Get()->*isSubscribed;
    flag |= outcome.Ok();
    Log::Info("push-Sub-{} - {} - {}", topic, outcome.Ok() ? "Done" : outcome.error, flag);
  });
}
