/*
 * Keeps the player's sign-in in step in three places: the user here, the client's token and a file
 * on the device. Guest, account and link requests all go through LogIn, and a successful one ends
 * in Become, as signing out does. The account provider below asks the player to choose from the
 * cloud's accounts and remembers the choice.
 */
#include "cloud/local/LocalAuth.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

struct StoredLogin {
  std::string userId, displayName, email, token;
  FIELDS(userId, displayName, email, token);
};

}  // namespace

LocalAuth::LocalAuth(Client& client, const std::filesystem::path& dataFolder)
    : client_(client), file_(dataFolder / ("sign-in-" + client.Identity() + ".json")) {
  const std::optional<std::string> text = ReadFile(file_);
  // No file, or one with an empty token as SignOut leaves it, means that nobody is signed in.
  if (!text) return;
  StoredLogin stored;
  if (!FromJson(Json::parse(*text, nullptr, false), stored).empty()) {
    Log::Warning("The sign-in of this device is damaged; it was kept as {}.", KeepAside(file_).value_or(file_).string());
  } else if (!stored.token.empty()) {
    user_ = User{stored.userId, stored.displayName, stored.email};
    client_.token = stored.token;
  }
}

void LocalAuth::SignInAsGuest(OnDone done) { LogIn(&Server::SignInAsGuest, std::move(done)); }

void LocalAuth::SignIn(const Account& account, OnDone done) {
  LogIn([idToken = account.idToken](Server& server) { return server.SignIn(idToken); }, std::move(done));
}

void LocalAuth::Link(const Account& account, OnDone done) {
  // The server's Link returns only a user, so the token in use is paired with it and stays valid
  // for Become to store.
  LogIn([idToken = account.idToken, token = client_.token](Server& server) { return Login{server.Link(idToken), token}; }, std::move(done));
}

void LocalAuth::SignOut() { Become(std::nullopt, ""); }

void LocalAuth::LogIn(std::function<Login(Server&)> request, OnDone done) {
  client_.Ask<Login>(client_.NewTicket(), std::move(request), [this, done = std::move(done)](const Result<Login>& login) {
    // A failed request leaves the earlier sign-in as it was.
    if (login.Ok()) Become(login.value.user, login.value.token);
    if (done) done(login);
  });
}

void LocalAuth::Become(std::optional<User> user, std::string token) {
  const User next = user.value_or(User{});
  // Compared before user_ is replaced. Linking keeps the UserId, so it rewrites the file but does
  // not call the handler.
  const bool changed = next.UserId != user_.value_or(User{}).UserId;
  ReplaceFile(file_, ToText(ToJson(StoredLogin{next.UserId, next.DisplayName, next.Email, token})));
  user_ = std::move(user);
  client_.token = std::move(token);
  // Last, so that the handler finds the new user and token in place.
  if (changed && onUserChanged_) onUserChanged_();
}

void LocalAccounts::SignIn(OnResult<Account> answer) {
  client_.Ask<std::vector<Account>>(client_.NewTicket(), &Server::Accounts, [this, answer](const Result<std::vector<Account>>& accounts) {
    if (!accounts.Ok()) return answer({{accounts.status, accounts.error}});
    if (chosen_) return answer({{}, *chosen_});
    if (!chooser_) return answer({Outcome::Failure("there is no screen to choose an account on")});
    chooser_(accounts.value, [this, answer](std::optional<Account> account) {
      // Cancelling stores nothing, so the next sign-in asks again.
      chosen_ = account;
      account ? answer({{}, *account}) : answer({{Status::Cancelled}});
    });
  });
}

}  // namespace cloud
