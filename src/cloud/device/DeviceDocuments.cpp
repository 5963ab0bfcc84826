#include "cloud/device/DeviceDocuments.h"

#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr size_t kDocumentsCached = 32;
constexpr int kMaxAttempts = 25;

}  // namespace

// A save reads the player's document twice before it writes it. So that a server need not send it each time, the states that were last
// read or set are kept here. Only the line's worker uses this.
class DeviceDocuments::Cache {
 public:
  explicit Cache(bool isUsed) : isUsed_(isUsed) {}

  Snapshot Read(const Exchange& exchange, const DocumentRef& document) {
    Json request = Encode(document);
    request["op"] = "read";
    if (known_.contains(document)) request["known"] = known_.at(document).Version();
    const Json reply = exchange(std::move(request));
    if (reply.is_null()) return known_.at(document);
    Snapshot snapshot = DecodeSnapshot(reply);
    if (isUsed_) Keep(document, snapshot);
    return snapshot;
  }

  void NoteWritten(const Write& write, std::int64_t version) {
    if (!isUsed_ || write.kind != Write::Kind::Set) return;
    const auto isForServer = [time = Write::ServerTime(), none = Write::NoField()](const Json& value) {
      return value == time || value == none;
    };
    if (std::none_of(write.fields->begin(), write.fields->end(), isForServer))
      Keep(write.document, Snapshot::Of(write.document.id, version, ToText(*write.fields)));
  }

 private:
  void Keep(const DocumentRef& document, Snapshot snapshot) {
    if (known_.size() >= kDocumentsCached) known_.clear();
    known_[document] = std::move(snapshot);
  }

  bool isUsed_;
  std::map<DocumentRef, Snapshot> known_;
};

struct DeviceDocuments::Transaction {
  DocumentRef document;
  TransactionBody body;
  OnDone done;
  Ticket ticket;
  bool dropsAnswer;
  int attempts = 0;

  void End(const Outcome& outcome) const {
    if (done) done(outcome);
  }
};

DeviceDocuments::DeviceDocuments(Client& client, Poll& poll)
    : client_(client), poll_(poll), cache_(std::make_shared<Cache>(client.IsRemote())) {}

void DeviceDocuments::Read(DocumentRef document, OnSnapshot answer) {
  const auto read = [cache = cache_, document](const Exchange& exchange) {
    Snapshot snapshot = cache->Read(exchange, document);
    snapshot.Data();  // Parsed here, away from the main thread.
    return snapshot;
  };
  client_.Ask<Snapshot>(client_.NewTicket(), read, [id = document.id, answer = std::move(answer)](const Result<Snapshot>& result) {
    if (!answer) return;
    result.Ok() ? answer(result.value) : answer(Snapshot::Failure(id, result.error));
  });
}

void DeviceDocuments::Find(Query query, OnResult<std::vector<Snapshot>> answer) {
  Json request = Encode(query);
  request["op"] = "find";
  const auto find = [request](const Exchange& exchange) { return DecodeSnapshots(exchange(request)); };
  client_.Ask<std::vector<Snapshot>>(client_.NewTicket(), find, std::move(answer));
}

void DeviceDocuments::Commit(Batch writes, OnDone done) { Send(client_.NewTicket(), std::move(writes), nullptr, std::move(done)); }

void DeviceDocuments::Send(const Ticket& ticket, Batch writes, Json unchanged, OnResult<bool> answer) {
  auto commit = [cache = cache_, writes = std::move(writes), unchanged = std::move(unchanged)](const Exchange& exchange) {
    Json request = {{"op", "commit"}};
    request["writes"] = Encode(writes);
    if (!unchanged.is_null()) request["unchanged"] = unchanged;
    const Json versions = exchange(std::move(request));
    if (versions.is_null()) return false;
    for (size_t i = 0; i < writes.size(); ++i) cache->NoteWritten(writes[i], versions.at(i));
    return true;
  };
  client_.Ask<bool>(ticket, std::move(commit), [this, answer = std::move(answer)](const Result<bool>& written) {
    poll_.NoteWrite();
    if (answer) answer(written);
  });
}

void DeviceDocuments::RunTransaction(DocumentRef document, TransactionBody body, OnDone done) {
  Ticket ticket = client_.NewTicket();
  ticket.holdsLine = true;
  const bool dropsAnswer = std::exchange(ticket.dropsAnswer, false);
  StartAttempt(std::make_shared<Transaction>(std::move(document), std::move(body), std::move(done), ticket, dropsAnswer));
}

void DeviceDocuments::StartAttempt(std::shared_ptr<Transaction> transaction) {
  const auto read = [cache = cache_, document = transaction->document](const Exchange& exchange) {
    return cache->Read(exchange, document);
  };
  client_.Ask<Snapshot>(transaction->ticket, read, [this, transaction](const Result<Snapshot>& stored) {
    stored.Ok() ? FinishAttempt(transaction, stored.value) : transaction->End(stored);
  });
  transaction->ticket.delayFrames = 0;
  transaction->ticket.goesFirst = true;
}

void DeviceDocuments::FinishAttempt(std::shared_ptr<Transaction> transaction, const Snapshot& stored) {
  Batch writes;
  const Outcome decided = Attempt([&] { writes = transaction->body(stored); });
  if (!decided.Ok() || writes.empty()) return transaction->End(decided);

  Ticket ticket = transaction->ticket;
  ticket.fails = !client_.IsReachable();
  ticket.dropsAnswer = transaction->dropsAnswer;
  Json unchanged = Encode(transaction->document);
  unchanged["version"] = stored.Version();
  Send(ticket, std::move(writes), std::move(unchanged), [this, transaction](const Result<bool>& written) {
    if (!written.Ok() || written.value) return transaction->End(written);
    if (++transaction->attempts == kMaxAttempts) return transaction->End(Outcome::Failure("the document keeps changing"));
    StartAttempt(transaction);
  });
}

}  // namespace cloud
