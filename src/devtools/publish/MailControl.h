#pragma once

#include <functional>

#include "live/mail/MailOrder.h"

// The server's mail functions, which only an operator may call. What comes back is logged.
namespace MailControl {

// With the server's answer, or "Exception Error".
using Answer = std::function<void(const std::string&)>;

void SetAddMail(const MailOrder& order, Answer answer = {});
void AddMessage(const std::string& message, Answer answer = {});

void SetAddMailGetRequest(const MailOrder& order);
void SetAddMailToMainGetRequest(const MailOrder& order);

}  // namespace MailControl
