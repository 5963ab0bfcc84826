#pragma once

#include "cloud/Documents.h"
#include "engine/core/Routine.h"

namespace cloud {

// Makes a request again and again until the server has said yes or no, and hands that on. When a line breaks, nobody knows whether the
// request or only its answer was lost. So this is for requests that may arrive twice: because they say what shall be, and not by how much
// more, or because the server knows each by its name. One that the server cannot do yet is repeated too, and the log says why.
Routine UntilAnswered(std::function<void(OnDone)> request, OnDone done);

// The same for a transaction. Its body may find its own work done.
Routine UntilAnswered(DocumentRef document, TransactionBody body, OnDone done);

// The same for Functions::Get, with the answer's text. An error status is a refusal, and its text the reason.
Routine UntilAnswered(std::string function, std::string text, OnResult<std::string> done);

}  // namespace cloud
