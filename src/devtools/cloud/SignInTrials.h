#pragma once

#include <string>

#include "cloud/Outcome.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// These sign the running game in, which then starts over as that player.

// Logs how the sign-in of that name has ended.
cloud::OnDone ReportSignIn(std::string method);

namespace DevTools {

// Who the developer is, for the other tools.
class AuthBasic : public Component {
 public:
  // Empty while nobody is signed in.
  std::string myUID;
  // A user's id, which only an operator may sign in with.
  std::string customToken;

  void CustomLogin() const;

  void OnStart() override { FollowUser(); }
  // The cloud tells only one handler about a change of user, and that is the game's.
  void OnUpdate() override { FollowUser(); }

  FIELDS(myUID, customToken);
  ACTIONS(CustomLogin);

 private:
  void FollowUser();
};

}  // namespace DevTools

// Signs in with an account provider's token, or as this device.
class N_TestGoogle : public Component {
 public:
  std::string googleIdToken;
  // What SetUserData has found.
  std::string displayName;
  std::string email;
  std::string userId;

  void SignIn();
  void SignInWithCustomToken() const;
  void SetUserData();

  FIELDS(googleIdToken, displayName, email, userId);
  ACTIONS(SignIn, SignInWithCustomToken, SetUserData);
};
