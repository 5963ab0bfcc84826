#include "cloud/UntilAnswered.h"

#include "cloud/Cloud.h"
#include "engine/core/Log.h"

namespace cloud {
namespace {

constexpr float kSecondsBetweenTries = 1;

Outcome Judge(const Result<WebReply>& reply) {
  if (!reply.Ok() || reply.value.httpStatus < 400) return reply;
  const std::string reason = reply.value.body.empty() ? fmt::format("status {}", reply.value.httpStatus) : reply.value.body;
  return {reply.value.httpStatus < 500 ? Status::Denied : Status::Failed, reason};
}

}  // namespace

Routine UntilAnswered(std::function<void(OnDone)> request, OnDone done) {
  std::string reason;
  while (true) {
    const auto answer = std::make_shared<std::optional<Outcome>>();
    request([answer](const Outcome& outcome) { *answer = outcome; });
    while (!*answer) co_await NextFrame();
    const Outcome& outcome = **answer;
    if (outcome.status != Status::Failed) co_return done(outcome);
    // It may need somebody who mends the server.
    if (!outcome.isUnanswered && std::exchange(reason, outcome.error) != outcome.error)
      Log::Warning("Asked again and again, since the server says: {}", outcome.error);
    co_await RealSeconds(kSecondsBetweenTries);
  }
}

Routine UntilAnswered(DocumentRef document, TransactionBody body, OnDone done) {
  return UntilAnswered([document, body](const OnDone& answered) { Get().documents.RunTransaction(document, body, answered); }, done);
}

Routine UntilAnswered(std::string function, std::string text, OnResult<std::string> done) {
  const auto result = std::make_shared<Result<std::string>>();
  const auto request = [function, text, result](const OnDone& answered) {
    Get().functions.Get(function, text, [result, answered](const Result<WebReply>& reply) {
      result->value = reply.value.body;
      answered(Judge(reply));
    });
  };
  return UntilAnswered(request, [result, done](const Outcome& outcome) {
    static_cast<Outcome&>(*result) = outcome;
    done(*result);
  });
}

}  // namespace cloud
