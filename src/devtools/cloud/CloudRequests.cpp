#include "devtools/cloud/CloudRequests.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "cloud/Cloud.h"
#include "engine/core/Log.h"

namespace CloudRequests {

Pending<cloud::Snapshot> Read(cloud::DocumentRef document) {
  const Pending<cloud::Snapshot> pending;
  cloud::Get().documents.Read(std::move(document), [receive = pending.Receiver()](const cloud::Snapshot& stored) {
    if (stored.HasFailed()) Log::Error("The document \"{}\" cannot be read: {}", stored.Id(), stored.Error());
    receive(stored);
  });
  return pending;
}

Pending<cloud::Result<std::vector<cloud::Snapshot>>> Find(cloud::Query query) {
  const Pending<cloud::Result<std::vector<cloud::Snapshot>>> pending;
  cloud::Get().documents.Find(query, [receive = pending.Receiver(), collection = query.collection](const auto& found) {
    if (!found.Ok()) Log::Error("The collection \"{}\" cannot be read: {}", collection, found.error);
    receive(found);
  });
  return pending;
}

Pending<cloud::Outcome> Store(cloud::Write write, std::string doneLine) {
  const Pending<cloud::Outcome> pending;
  cloud::Get().documents.Commit({write}, [receive = pending.Receiver(), id = write.document.id, doneLine](const cloud::Outcome& outcome) {
    outcome.Ok() ? Log::Info("{}", doneLine) : Log::Error("The document \"{}\" was not written: {}", id, outcome.error);
    receive(outcome);
  });
  return pending;
}

void Call(std::string function, const cloud::Json& request, Answer answer) {
  cloud::Get().functions.Call(std::move(function), request, [answer](const cloud::Result<std::string>& result) {
    const char* code = result.status == cloud::Status::Denied ? "Denied" : "Failed";
    result.Ok() ? Log::Info("{}", result.value) : Log::Error("{}##{}", code, result.error);
    if (answer) answer(result.Ok() ? result.value : "Exception Error");
  });
}

void GetCurrentDateUTCTime(Answer answer) {
  Log::Info("GetCurrentDateUTCTime");
  Call("getCurrentDateUTCTime", {{"push", true}}, std::move(answer));
}

}  // namespace CloudRequests
