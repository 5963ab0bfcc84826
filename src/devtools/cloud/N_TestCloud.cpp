#include "devtools/cloud/N_TestCloud.h"

#include <utility>

#include "app/helpers/IfPresent.h"
#include "cloud/Cloud.h"
#include "definitions/remote/RemoteConfig.h"
#include "devtools/cloud/CloudRequests.h"
#include "devtools/cloud/SignInTrials.h"
#include "devtools/publish/MailControl.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "live/adverts/NAdManager.h"

namespace {

using cloud::Write;

constexpr std::pair<const char*, const char*> kTestValues[] = {
    {"TestA", "Test String A"}, {"TestB", "0"}, {"TestC", "false"}, {"TestD", "true"}, {"HeroPack", "A"}};

}  // namespace

void N_TestCloud::InitRemoteConfig() {
  // There is one set of defaults: the game's own must stay in it, and the game replaces it whenever it starts over.
  std::map<std::string, std::string> defaults;
  if (RemoteConfig::Instance) defaults = RemoteConfig::Instance->ConfigValues;
  for (const auto& [key, value] : kTestValues) defaults.emplace(key, value);
  cloud::Get().remoteValues.SetDefaults(std::move(defaults));
}

Routine N_TestCloud::FetchDataAsync() const {
  InitRemoteConfig();
  Log::Info("Fetching data...");
  const CloudRequests::Pending<cloud::Outcome> fetched;
  cloud::Get().remoteValues.Fetch(fetched.Receiver());
  co_await fetched.Arrival();
  FetchComplete(*fetched);
}

void N_TestCloud::FetchComplete(const cloud::Outcome& outcome) {
  cloud::RemoteValues& values = cloud::Get().remoteValues;
  if (outcome.Ok()) {
    Log::Info("Fetch completed successfully!");
    values.Activate();
    Log::Info("Remote data loaded and ready (last fetch time {}).", DateTime::UtcNow().ToText());
  } else if (outcome.status == cloud::Status::Cancelled) {
    Log::Info("Fetch canceled.");
  } else {
    Log::Info("Fetch encountered an error.");
    Log::Info("Fetch failed for unknown reason");
  }
  // The adverts read the game's copy of the values.
  if (RemoteConfig* config = RemoteConfig::Instance) {
    for (auto& [key, value] : config->ConfigValues) value = values.Text(key);
    IfPresent(&NAdManager::SetAdsSetting);
  }
  for (const auto& value : kTestValues) Log::Info("{} = {}", value.first, values.Text(value.first));
}

void N_TestCloud::AuthAnonymous() const { cloud::Get().auth.SignInAsGuest(ReportSignIn("SignInAnonymouslyAsync")); }

void N_TestCloud::AuthSignOut() const { cloud::Get().auth.SignOut(); }

void N_TestCloud::ShowAuthData() const {
  const std::optional<cloud::User>& user = cloud::Get().auth.CurrentUser();
  Log::Info("{}", user ? user->UserId : "Nobody is signed in");
}

void N_TestCloud::CreateDocument() const {
  const Json fields = {
      {"Name", displayName}, {"UserName", userName}, {"Email", email}, {"Wave", 99999}, {"CreateTimestamp", Write::ServerTime()}};
  CloudRequests::Store(Write::Set(Document(), fields), "Added data to cloud");
}

void N_TestCloud::UpdateDocument() const {
  CloudRequests::Store(Write::Update(Document(), {{"Wave", 100000}, {"LastUpdateTimestamp", Write::ServerTime()}}), "Update data to cloud");
}

void N_TestCloud::DeleteField() const {
  CloudRequests::Store(Write::Update(Document(), {{"Wave", Write::NoField()}, {"LastUpdateTimestamp", Write::ServerTime()}}),
                       "Delete field");
}

void N_TestCloud::DeleteDocument() const { CloudRequests::Store(Write::Delete(Document()), "Delete document "); }

Routine N_TestCloud::ReadDocument() const {
  const auto stored = CloudRequests::Read(Document());
  co_await stored.Arrival();
  if (stored->IsMissing()) Log::Info("Document {} does not exist!", stored->Id());
  if (!stored->Exists()) co_return;
  Log::Info("Document data for {} document:", stored->Id());
  for (const auto& entry : stored->Data().items())
    Log::Info("{}: {}", entry.key(), entry.value().is_string() ? entry.value().get<std::string>() : ToText(entry.value()));
}

void N_TestCloud::addMessage() const { MailControl::AddMessage(text); }

void N_TestCloud::GetCurrentDateUTCTime() const { CloudRequests::GetCurrentDateUTCTime(); }

void N_TestCloud::SendEvent() const {
  cloud::Get().analytics.LogEvent(
      "select_content",
      {{"item_id", "id01"}, {"item_name", "name"}, {"method", "Google"}, {"favorite_hero", "hero01"}, {"user_id", "user01"}});
  Log::Info("SendEvent select_content");
}
