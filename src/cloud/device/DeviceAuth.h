#pragma once

#include "cloud/device/Client.h"
#include "cloud/device/SignInFile.h"

namespace cloud {

// The device remembers one sign-in for each cloud it has met: a guest must not lose it by playing with another cloud for a while.
class DeviceAuth final : public Auth {
 public:
  DeviceAuth(Client& client, const std::filesystem::path& dataFolder);

  const std::optional<User>& CurrentUser() const override { return user_; }
  bool IsSignInLost() const override { return isFileStale_; }
  void OnUserChanged(std::function<void()> handler) override { onUserChanged_ = std::move(handler); }
  void SignInAsGuest(OnDone done) override;
  void HoldGuest() override { isGuestHeld_ = true; }
  void SignIn(const Account& account, OnDone done) override;
  void SignInAs(std::string userId, OnDone done) override;
  void Link(const Account& account, OnDone done) override;
  void SignOut() override;

 private:
  void Load(const std::filesystem::path& dataFolder);
  void LogIn(Json request, OnDone done);
  void Become(const Login& login);

  Client& client_;
  std::optional<SignInFile> file_;  // None before the cloud's name is known.
  // Its token was not known. It stays until the player signs in anew: the server may only have been started on the wrong file.
  bool isFileStale_ = false;
  bool isGuestHeld_ = false;
  std::optional<OnDone> comingGuest_;  // Whom to tell. Two requests would make two guests.
  // Came too late, or could not be saved. The next try takes this one, or each would leave a guest behind.
  std::optional<Login> unkeptGuest_;
  std::optional<User> user_;
  std::function<void()> onUserChanged_;
};

// A cloud file offers its stock accounts, and whoever can open it can be any of them. A server wants an address and a password.
class DeviceAccounts final : public AccountProvider {
 public:
  explicit DeviceAccounts(Client& client) : client_(client) {}

  void SetChooser(Chooser chooser) override { chooser_ = std::move(chooser); }
  void SetForm(Form form) override { form_ = std::move(form); }
  void SignIn(OnResult<Account> answer) override;
  void SignOut() override { chosen_.reset(); }

 private:
  void ShowChooser(OnResult<Account> answer);
  void ShowForm(OnResult<Account> answer);

  Client& client_;
  Chooser chooser_;
  Form form_;
  std::optional<Account> chosen_;
};

}  // namespace cloud
