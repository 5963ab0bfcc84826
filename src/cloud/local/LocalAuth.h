#pragma once

#include "cloud/local/Client.h"

namespace cloud {

// The device remembers one sign-in for each cloud file it has met: a guest has nothing but that token, and must not lose it by playing
// with another cloud for a while.
class LocalAuth final : public Auth {
 public:
  LocalAuth(Client& client, const std::filesystem::path& dataFolder);

  const std::optional<User>& CurrentUser() const override { return user_; }
  void OnUserChanged(std::function<void()> handler) override { onUserChanged_ = std::move(handler); }
  void SignInAsGuest(OnDone done) override;
  void SignIn(const Account& account, OnDone done) override;
  void Link(const Account& account, OnDone done) override;
  void SignOut() override;

 private:
  void LogIn(std::function<Login(Server&)> request, OnDone done);
  void Become(std::optional<User> user, std::string token);

  Client& client_;
  std::filesystem::path file_;
  std::optional<User> user_;
  std::function<void()> onUserChanged_;
};

// Offers the accounts of the cloud file. There are no passwords: whoever can open the file can be any of them.
class LocalAccounts final : public AccountProvider {
 public:
  explicit LocalAccounts(Client& client) : client_(client) {}

  void SetChooser(Chooser chooser) override { chooser_ = std::move(chooser); }
  void SignIn(OnResult<Account> answer) override;
  void SignOut() override { chosen_.reset(); }

 private:
  Client& client_;
  Chooser chooser_;
  std::optional<Account> chosen_;
};

}  // namespace cloud
