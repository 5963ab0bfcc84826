#include "cloud/device/DeviceServices.h"

#include "engine/data/Json.h"

namespace cloud {

template <class T>
OnResult<T> DeviceFunctions::ThenPoll(OnResult<T> answer) {
  return [this, answer = std::move(answer)](const Result<T>& result) {
    poll_.NoteWrite();
    if (answer) answer(result);
  };
}

DeviceFunctions::~DeviceFunctions() {
  if (web_) web_->Cancel();
}

void DeviceFunctions::Call(std::string name, const Json& request, OnResult<std::string> answer) {
  const auto call = [name, request](const Exchange& exchange) {
    return exchange({{"op", "call"}, {"name", name}, {"argument", request}}).get<std::string>();
  };
  client_.Ask<std::string>(client_.NewTicket(), call, ThenPoll(std::move(answer)));
}

void DeviceFunctions::Get(std::string name, std::string text, OnResult<WebReply> answer) {
  const Ticket ticket = client_.NewTicket();
  if (host_.empty() || client_.IsAt(host_) || ticket.fails) {
    const auto call = [name, text](const Exchange& exchange) {
      const Json reply = exchange({{"op", "get"}, {"name", name}, {"text", text}});
      return WebReply{reply.at("status").get<int>(), reply.at("body").get<std::string>()};
    };
    return client_.Ask<WebReply>(ticket, call, ThenPoll(std::move(answer)));
  }

  // Another host is never shown the token.
  if (!webLine_) web_.emplace(), webLine_.emplace(true);
  const auto reply = std::make_shared<Result<WebReply>>();
  const auto fetch = [this, reply, address = host_ + "/" + name, text] {
    static_cast<Outcome&>(*reply) = Attempt([&] { reply->value = web_->Get(address + "?text=" + Http::Escape(text)); });
  };
  webLine_->Send({fetch,
                  [reply, answer] {
                    if (answer) answer(*reply);
                  },
                  ticket.delayFrames});
}

void DeviceFunctions::Download(std::string address, OnResult<std::string> answer) {
  const auto download = [address](const Exchange& exchange) { return exchange({{"op", "file"}, {"address", address}}).get<std::string>(); };
  client_.Ask<std::string>(client_.NewTicket(), download, std::move(answer));
}

void DeviceFunctions::Pump() {
  if (webLine_) webLine_->Pump();
}

void DeviceRemoteValues::Fetch(OnDone done) {
  documents_.Read({"remote_config", "values"}, [this, done](const Snapshot& values) {
    if (!values.HasFailed()) fetched_.clear();
    for (const auto& [key, value] : values.Data().items()) fetched_[key] = value.is_string() ? value.get<std::string>() : ToText(value);
    if (done) done(values.HasFailed() ? Outcome::Failure(values.Error()) : Outcome());
  });
}

std::string DeviceRemoteValues::Text(const std::string& key) const {
  for (const auto* values : {&active_, &defaults_}) {
    if (const auto found = values->find(key); found != values->end()) return found->second;
  }
  return "";
}

}  // namespace cloud
