#include "definitions/remote/RemoteConfig.h"

#include "cloud/Cloud.h"
#include "definitions/remote/ABTestController.h"

void RemoteConfig::OnStart() {
  cloud::RemoteValues& service = cloud::Get().remoteValues;
  service.SetDefaults(ConfigValues);
  service.Fetch([self = Ref<RemoteConfig>(this)](const cloud::Outcome& outcome) {
    if (self) self->FetchComplete(outcome);
  });
}

void RemoteConfig::FetchComplete(const cloud::Outcome& outcome) {
  cloud::RemoteValues& service = cloud::Get().remoteValues;
  if (outcome.Ok()) {
    service.Activate();
  } else {
    Log::Write(LogLevel::Info, outcome.status == cloud::Status::Cancelled ? "Fetch canceled." : "Fetch encountered an error.");
  }
  for (auto& [key, text] : ConfigValues) text = service.Text(key);
  Fetched.Raise();
  if (ABTestController::Instance) ABTestController::Instance->FetchComplete(ConfigValues);
}
