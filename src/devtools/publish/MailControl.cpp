#include "devtools/publish/MailControl.h"

#include <nlohmann/json.hpp>

#include "cloud/Cloud.h"
#include "devtools/cloud/CloudRequests.h"
#include "engine/core/Log.h"

namespace MailControl {
namespace {

void Call(std::string function, const std::string& text, Answer answer) {
  CloudRequests::Call(std::move(function), {{"text", text}, {"push", true}}, std::move(answer));
}

void Get(std::string function, std::string text) {
  Log::Info("request: {}", text);
  cloud::Get().functions.Get(std::move(function), std::move(text), [](const cloud::Result<cloud::WebReply>& reply) {
    constexpr int kHttpOk = 200;
    if (!reply.Ok()) return Log::Error("Error While Sending: {}", reply.error);
    Log::Write(reply.value.httpStatus == kHttpOk ? LogLevel::Info : LogLevel::Error, "Received: " + reply.value.body);
  });
}

}  // namespace

void SetAddMail(const MailOrder& order, Answer answer) {
  const std::string text = order.ToText(MailOrder::Form::Call);
  Log::Info("SetAddMail text: {}", text);
  Call("setAddMail", text, std::move(answer));
}

void AddMessage(const std::string& message, Answer answer) {
  Log::Info("Message: {}", message);
  Call("addMessage", message, std::move(answer));
}

void SetAddMailGetRequest(const MailOrder& order) { Get("setAddMail", order.ToText(MailOrder::Form::Get)); }

void SetAddMailToMainGetRequest(const MailOrder& order) { Get("setAddMailToMain", order.ToText(MailOrder::Form::GetToMain)); }

}  // namespace MailControl
