/*
 * Offers server functions, downloads, remote values and analytics on top of the client's requests.
 * A function can also be fetched as a web reply, from a web host if one is set and otherwise from
 * the server with the same kinds of status codes. Remote values come from a single document and
 * are read as text.
 */
#include "cloud/local/LocalServices.h"

#include "cloud/local/WebGet.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr int kHttpOk = 200;
constexpr int kHttpNotFound = 404;

}  // namespace

void LocalFunctions::Call(std::string name, const Json& request, OnResult<std::string> answer) {
  const auto call = [name, request](Server& server) {
    const std::optional<std::string> text = server.Call(name, request);
    if (!text) throw Refusal(fmt::format("there is no function \"{}\"", name));
    return *text;
  };
  client_.Ask<std::string>(client_.NewTicket(), call, std::move(answer));
}

void LocalFunctions::Get(std::string name, std::string text, OnResult<WebReply> answer) {
  const Ticket ticket = client_.NewTicket();
  // A ticket that is to fail takes this way even with a web host, because the client then produces
  // the failure.
  if (host_.empty() || ticket.fails) {
    const auto call = [name, text](Server& server) {
      // A refusal becomes a reply with a status, as a web server would give it, and not a failed
      // request.
      try {
        const std::optional<std::string> body = server.Call(name, {{"text", text}});
        return WebReply{body ? kHttpOk : kHttpNotFound, body.value_or("")};
      } catch (const Refusal& refusal) {
        return WebReply{403, refusal.what()};
      }
    };
    return client_.Ask<WebReply>(ticket, call, std::move(answer));
  }

  // A line of its own, made on first use, so that a slow web host does not hold up the client's
  // requests.
  if (!webLine_) webLine_.emplace(true);
  const auto reply = std::make_shared<Result<WebReply>>();
  const auto fetch = [reply, address = host_ + "/" + name, text] {
    // Only the outcome part is assigned, so the value that the fetch has just stored survives.
    static_cast<Outcome&>(*reply) = Attempt([&] { reply->value = WebGet(address, text); });
  };
  webLine_->Send({fetch,
                  [reply, answer] {
                    if (answer) answer(*reply);
                  },
                  ticket.delayFrames});
}

void LocalFunctions::Download(std::string address, OnResult<std::string> answer) {
  client_.Ask<std::string>(
      client_.NewTicket(), [address](Server& server) { return server.File(address); }, std::move(answer));
}

void LocalFunctions::Pump() {
  if (webLine_) webLine_->Pump();
}

void LocalRemoteValues::Fetch(OnDone done) {
  documents_.Read({"remote_config", "values"}, [this, done](const Snapshot& values) {
    // A failed read keeps the values fetched earlier; a successful one drops keys that are gone
    // from the document.
    if (!values.HasFailed()) fetched_.clear();
    // Strings are taken without quotes and the rest as JSON text, so the number 5 becomes "5".
    for (const auto& [key, value] : values.Data().items()) fetched_[key] = value.is_string() ? value.get<std::string>() : ToText(value);
    if (done) done(values.HasFailed() ? Outcome::Failure(values.Error()) : Outcome());
  });
}

std::string LocalRemoteValues::Text(const std::string& key) const {
  // An active value hides the default of the same key. Values in fetched_ are not looked at here.
  for (const auto* values : {&active_, &defaults_}) {
    if (const auto found = values->find(key); found != values->end()) return found->second;
  }
  return "";
}

void LocalAnalytics::LogEvent(std::string name, std::map<std::string, std::string> parameters) {
  const auto log = [name, parameters](Server& server) {
    server.LogEvent(name, parameters);
    return true;
  };
  // This ticket carries only the token, so logging uses up no test faults, and nobody is told when
  // it fails.
  client_.Ask<bool>({client_.token}, log, {});
}

}  // namespace cloud
