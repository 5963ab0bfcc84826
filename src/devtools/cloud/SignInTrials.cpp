#include "devtools/cloud/SignInTrials.h"

#include <random>
#include <utility>

#include "cloud/Cloud.h"
#include "engine/core/Log.h"
#include "engine/data/Preferences.h"

namespace {

void SignInWithToken(std::string token) { cloud::Get().auth.SignInAs(std::move(token), ReportSignIn("SignInWithCustomTokenAsync")); }

// A data folder is a device, so the machine's own id would not do.
std::string DeviceIdentifier() {
  constexpr char kKey[] = "DeviceIdentifier";
  if (Preferences::GetString(kKey).empty()) {
    std::random_device source;
    Preferences::SetString(kKey, fmt::format("device-{:08x}{:08x}", source(), source()));
  }
  return Preferences::GetString(kKey);
}

}  // namespace

cloud::OnDone ReportSignIn(std::string method) {
  return [method](const cloud::Outcome& outcome) {
    if (outcome.status == cloud::Status::Cancelled) return Log::Error("{} was canceled.", method);
    if (!outcome.Ok()) return Log::Error("{} encountered an error: {}", method, outcome.error);
    const cloud::User user = cloud::Get().auth.CurrentUser().value_or(cloud::User());
    Log::Info("User signed in successfully: {} ({})", user.DisplayName, user.UserId);
  };
}

void DevTools::AuthBasic::CustomLogin() const { SignInWithToken(customToken); }

void DevTools::AuthBasic::FollowUser() {
  const std::optional<cloud::User>& user = cloud::Get().auth.CurrentUser();
  if (user ? user->UserId == myUID : myUID.empty()) return;
  user ? Log::Info("Signed in {}", user->UserId) : Log::Info("Signed out {}", myUID);
  myUID = user ? user->UserId : "";
}

void N_TestGoogle::SignIn() {
  cloud::Account account;
  account.idToken = googleIdToken;
  cloud::Get().auth.SignIn(account, [self = Ref<N_TestGoogle>(this)](const cloud::Outcome& outcome) {
    ReportSignIn("SignInWithCredentialAsync")(outcome);
    if (self && outcome.Ok()) self->SetUserData();
  });
}

void N_TestGoogle::SignInWithCustomToken() const { SignInWithToken(DeviceIdentifier()); }

void N_TestGoogle::SetUserData() {
  const std::optional<cloud::User>& user = cloud::Get().auth.CurrentUser();
  if (!user) return;
  displayName = user->DisplayName;
  email = user->Email;
  userId = user->UserId;
}
