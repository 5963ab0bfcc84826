#include "cloud/device/DeviceAuth.h"

#include "engine/data/Json.h"

namespace cloud {
namespace {

Account DecodeAccount(const Json& json) { return {json.value("displayName", ""), json.value("email", ""), "", json.value("idToken", "")}; }

}  // namespace

DeviceAuth::DeviceAuth(Client& client, const std::filesystem::path& dataFolder) : client_(client) {
  client_.onUnknownToken = [this] {
    isFileStale_ = true;
    Become({});
  };
  client_.onOpened = [this, dataFolder] { Load(dataFolder); };
  if (!client_.Name().empty()) Load(dataFolder);
}

void DeviceAuth::Load(const std::filesystem::path& dataFolder) {
  file_.emplace(dataFolder / ("sign-in-" + client_.Name() + ".json"));
  if (const std::optional<Login> login = file_->Load()) {
    Become(*login);
  } else {
    client_.Tell(
        "The sign-in of this device could not be read, so you are a new guest. If you had linked an account, link it again to get your "
        "progress back.");
  }
}

void DeviceAuth::SignInAsGuest(OnDone done) {
  isGuestHeld_ = false;
  if (std::exchange(comingGuest_, std::move(done))) return;
  LogIn({{"op", "guest"}}, [this](const Outcome& outcome) {
    if (const OnDone answer = *std::exchange(comingGuest_, std::nullopt)) answer(outcome);
  });
}

void DeviceAuth::SignIn(const Account& account, OnDone done) { LogIn({{"op", "signIn"}, {"idToken", account.idToken}}, std::move(done)); }

void DeviceAuth::SignInAs(std::string userId, OnDone done) { LogIn({{"op", "signInAs"}, {"user", userId}}, std::move(done)); }

void DeviceAuth::Link(const Account& account, OnDone done) { LogIn({{"op", "link"}, {"idToken", account.idToken}}, std::move(done)); }

void DeviceAuth::SignOut() {
  if (client_.token.empty()) return;
  client_.Ask<Json>({client_.token, !client_.IsReachable()}, [](const Exchange& exchange) { return exchange({{"op", "signOut"}}); }, {});
  file_->Save({});
  Become({});
}

void DeviceAuth::LogIn(Json request, OnDone done) {
  const bool isGuest = request.at("op") == "guest";
  const std::optional<Login> guest = isGuest ? unkeptGuest_ : std::nullopt;
  const auto logIn = [request = std::move(request), token = client_.token, guest](const Exchange& exchange) {
    if (guest) return *guest;
    Login login{.token = token};  // Linking gives no new one.
    if (!FromJson(exchange(request), login).empty()) throw std::runtime_error("the answer is no sign-in");
    return login;
  };
  client_.Ask<Login>(client_.NewTicket(), logIn, [this, isGuest, done = std::move(done)](const Result<Login>& login) {
    Outcome outcome = login;
    if (outcome.Ok() && isGuest && isGuestHeld_) {
      unkeptGuest_ = login.value;
      outcome = {Status::Cancelled};
    }
    if (outcome.Ok() && std::exchange(isFileStale_, false)) file_->PutAside();
    // All that a guest won would be lost with the token.
    if (outcome.Ok() && !file_->Save(login.value)) {
      outcome = Outcome::Failure("the sign-in cannot be kept on this device");
      if (login.value.email.empty()) unkeptGuest_ = login.value;
    }
    if (outcome.Ok()) Become(login.value);
    if (done) done(outcome);
  });
}

void DeviceAuth::Become(const Login& login) {
  unkeptGuest_.reset();
  const bool changed = login.userId != user_.value_or(User{}).UserId;
  user_ = login.token.empty() ? std::nullopt : std::optional(User{login.userId, login.displayName, login.email});
  client_.token = login.token;
  if (changed && onUserChanged_) onUserChanged_();
}

void DeviceAccounts::SignIn(OnResult<Account> answer) {
  const auto remember = [this, answer](const Result<Account>& account) {
    if (account.Ok()) chosen_ = account.value;
    answer(account);
  };
  if (chosen_) return client_.Ask<Account>(client_.NewTicket(), [account = *chosen_](const Exchange&) { return account; }, answer);
  client_.IsRemote() ? ShowForm(remember) : ShowChooser(remember);
}

void DeviceAccounts::ShowChooser(OnResult<Account> answer) {
  const auto list = [](const Exchange& exchange) {
    std::vector<Account> accounts;
    for (const Json& json : exchange({{"op", "accounts"}})) accounts.push_back(DecodeAccount(json));
    return accounts;
  };
  client_.Ask<std::vector<Account>>(client_.NewTicket(), list, [this, answer](const Result<std::vector<Account>>& accounts) {
    if (!accounts.Ok()) return answer({{accounts.status, accounts.error}});
    if (!chooser_) return answer({Outcome::Failure("there is no screen to choose an account on")});
    chooser_(accounts.value,
             [answer](std::optional<Account> account) { account ? answer({{}, *account}) : answer({{Status::Cancelled}}); });
  });
}

void DeviceAccounts::ShowForm(OnResult<Account> answer) {
  if (!form_) return answer({Outcome::Failure("there is no screen to enter an account on")});
  // The form may be closed while a password is on its way.
  const auto answerOnce = [open = std::make_shared<OnResult<Account>>(std::move(answer))](const Result<Account>& account) {
    if (*open) std::exchange(*open, nullptr)(account);
  };
  const auto submit = [this, answerOnce](const Credentials& given, OnDone verdict) {
    const auto check = [given](const Exchange& exchange) {
      return DecodeAccount(exchange({{"op", "password"}, {"email", given.email}, {"password", given.password}, {"isNew", given.isNew}}));
    };
    client_.Ask<Account>(client_.NewTicket(), check, [answerOnce, verdict](const Result<Account>& account) {
      if (account.Ok()) answerOnce(account);
      if (verdict) verdict(account);
    });
  };
  form_(submit, [answerOnce] { answerOnce({{Status::Cancelled}}); });
}

}  // namespace cloud
