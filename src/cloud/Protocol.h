#pragma once

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "cloud/Documents.h"
#include "cloud/Limits.h"

// What travels between a game and its cloud. A request is a JSON object whose "op" names it; Host::Serve lists them all. The reply is
// {"value": ...}, or {"fault": ..., "error": ...}.
namespace cloud {

// Where requests are posted. The number rises when an older game could no longer talk to the server.
inline constexpr std::string_view kProtocolPath = "/v1/";
inline constexpr std::string_view kStoragePath = "/storage/";

enum HttpStatus {
  kHttpOk = 200,
  kHttpBadRequest = 400,
  kHttpForbidden = 403,
  kHttpNotFound = 404,
  kHttpTooLarge = 413,
  kHttpOutdated = 426,
  kHttpUnavailable = 503
};

// The server said no. The asker sees Status::Denied.
struct Refusal : std::runtime_error {
  using std::runtime_error::runtime_error;
};
// The server cannot do it now, but will when it is asked again later. The asker sees Status::Failed.
struct NotYet : std::runtime_error {
  using std::runtime_error::runtime_error;
};
// No answer came. The asker sees Status::Failed, marked as unanswered.
struct NoAnswer : std::runtime_error {
  using std::runtime_error::runtime_error;
};
// The asker sees Status::Failed for these two: neither says anything about what was asked.
struct UnknownToken : std::runtime_error {
  UnknownToken() : std::runtime_error("the sign-in is no longer valid") {}
};
struct Outdated : std::runtime_error {
  Outdated() : std::runtime_error("the server speaks another version") {}
};

// Runs `work` and turns what it throws into an outcome.
Outcome Attempt(const std::function<void()>& work);
// The reply with what `work` returns or throws, and the way back.
Json ReplyOf(const std::function<Json()>& work);
Json ValueOfReply(Json reply);

// For a stranger's text. Throws Refusal unless it is an object of bearable depth.
Json ParseMessage(std::string_view text);
// For a request, and for a document that has grown by one.
bool HasTooManyValues(std::string_view text);

Json Encode(const DocumentRef& document);
Json Encode(const Snapshot& snapshot);
Json Encode(const Query& query);
Json Encode(const Batch& writes);
DocumentRef DecodeDocument(const Json& json);
Snapshot DecodeSnapshot(const Json& json);
Query DecodeQuery(const Json& json);
// Parsed at once, which spares the main thread. A damaged one is left out.
std::vector<Snapshot> DecodeSnapshots(const Json& list);

}  // namespace cloud
