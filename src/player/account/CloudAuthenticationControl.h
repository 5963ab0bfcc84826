#pragma once

#include "cloud/Auth.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class UICloud;

// Signs the player in, as a guest unless they choose an account, and starts the load of their document whenever the user changes.
class CloudAuthenticationControl : public Component {
 public:
  static inline Ref<CloudAuthenticationControl> Instance;

  bool autoAuth = true;    // A guest without being asked.
  bool isUseCloud = true;  // Off: nobody signs in and nothing is written.
  Ref<UICloud> uiCloud;
  std::optional<cloud::User> user;
  // The signed-in user's id, which names their document.
  std::string userDocumentID;

  void AuthAnonymous();
  void OnGoogleSignIn();
  // Gives the guest an account. If that account has progress of its own, the player is asked whether to switch to it.
  void OnLinkAnonymousToGoogle();
  void AuthSignOut();
  void OnGoogleSignOut();

  bool CheckIsAnonymous() const { return user && user->IsAnonymous(); }

  // The id line in full, and as the build's flavour wants it.
  void DisplayUserID();
  void UpdateUserId();
  // On the splash, if there is one.
  static void AddStatusText(const std::string& text);

  void OnCreate() override;
  void OnStart() override;

  FIELDS(userDocumentID);
  ACTIONS(AuthAnonymous, OnGoogleSignIn, AuthSignOut, OnGoogleSignOut);

 private:
  void OnUserChanged();
  Routine AskToSignInAgain();
  void OfferLogin(const std::string& status);
  Routine SignInAsGuest();
  void ReportFailure(const std::string& prefix, const std::string& error);
  void AskForAccount(std::string errorPrefix, std::function<void(const cloud::Account&)> then);
  void SignInWithAccount();
  void Link(std::string errorPrefix, std::function<void()> whenTaken);
  void ConfirmSwitch();

  RoutineHandle guestSignIn_;
};
