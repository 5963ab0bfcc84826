#pragma once

#include <optional>
#include <vector>

#include "cloud/Outcome.h"

namespace cloud {

// A player, as the cloud knows them.
struct User {
  std::string UserId;
  std::string DisplayName;
  std::string Email;

  bool IsAnonymous() const { return Email.empty(); }
};

// A person's account at the account provider. It becomes a player by signing in or by linking a guest to it.
struct Account {
  std::string displayName;
  std::string email;
  std::string imageUrl;
  std::string idToken;  // Proves the account to Auth. Never logged, never kept on the device.
};

struct Credentials {
  std::string email;
  std::string password;
  bool isNew = false;  // The account is to be made.
};

class Auth {
 public:
  virtual ~Auth() = default;

  // The user of the last run is there from the start, also without a connection.
  virtual const std::optional<User>& CurrentUser() const = 0;
  // Nobody is signed in because the cloud no longer knew the sign-in.
  virtual bool IsSignInLost() const = 0;
  // Called when another user, or nobody, becomes current, before the answer of the request that caused it. There is one handler.
  virtual void OnUserChanged(std::function<void()> handler) = 0;

  virtual void SignInAsGuest(OnDone done) = 0;
  // For a player who has begun to choose an account: a guest who is still on the way waits for the next SignInAsGuest.
  virtual void HoldGuest() = 0;
  virtual void SignIn(const Account& account, OnDone done) = 0;
  // For operators: becomes the user with that id, without any proof.
  virtual void SignInAs(std::string userId, OnDone done) = 0;
  // Gives the current user the account and keeps their id. Denied when the account belongs to another player.
  virtual void Link(const Account& account, OnDone done) = 0;
  virtual void SignOut() = 0;
};

// Asks the person at the device who they are.
class AccountProvider {
 public:
  // Shows the accounts, and calls `pick` once, with the chosen one or with nothing.
  using Chooser = std::function<void(const std::vector<Account>& accounts, std::function<void(std::optional<Account>)> pick)>;
  // Asks for an address and a password until `submit` has answered Ok, or calls `cancel`. A refusal's error is worded for the player.
  using Submit = std::function<void(const Credentials& credentials, OnDone verdict)>;
  using Form = std::function<void(Submit submit, std::function<void()> cancel)>;

  virtual ~AccountProvider() = default;

  // For a provider that has no screen of its own.
  virtual void SetChooser(Chooser chooser) = 0;
  virtual void SetForm(Form form) = 0;
  // Asks only once: until SignOut, later calls answer with the same account.
  virtual void SignIn(OnResult<Account> answer) = 0;
  virtual void SignOut() = 0;
};

}  // namespace cloud
