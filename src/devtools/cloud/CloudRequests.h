#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "cloud/Documents.h"
#include "engine/core/Routine.h"

// The cloud's requests in a form that a tool's routine can wait for. A failure is logged as an error.
namespace CloudRequests {

// An answer that is on its way. It may come after the routine has ended.
template <class T>
class Pending {
 public:
  auto Receiver() const {
    return [answer = answer_](const T& received) { *answer = received; };
  }
  Routine Arrival() const {
    while (!*answer_) co_await NextFrame();
  }
  const T& operator*() const { return answer_->value(); }
  const T* operator->() const { return &**this; }

 private:
  std::shared_ptr<std::optional<T>> answer_ = std::make_shared<std::optional<T>>();
};

Pending<cloud::Snapshot> Read(cloud::DocumentRef document);
Pending<cloud::Result<std::vector<cloud::Snapshot>>> Find(cloud::Query query);
// Logs `doneLine` once the write has been stored.
Pending<cloud::Outcome> Store(cloud::Write write, std::string doneLine);

// With the server's answer, which is logged too, or "Exception Error".
using Answer = std::function<void(const std::string&)>;
void Call(std::string function, const cloud::Json& request, Answer answer);
void GetCurrentDateUTCTime(Answer answer = {});

}  // namespace CloudRequests
