/*
 * Turns document calls into requests to the server and brings the answers back through the client.
 * A transaction reads, lets its body decide on the writes, and commits them only if the document
 * still has the version it read; otherwise it starts over. Listeners are served by polling: each
 * watch remembers the last version it saw and asks for what came after.
 */
#include "cloud/local/LocalDocuments.h"

#include "engine/core/Log.h"

namespace cloud {
namespace {

constexpr int kFramesBetweenPolls = 6;
constexpr int kMaxAttempts = 25;

}  // namespace

// Lives as long as a callback of one of its attempts holds it.
struct LocalDocuments::Transaction {
  DocumentRef document;
  TransactionBody body;
  OnDone done;
  Ticket ticket;
  // Kept apart from the ticket, so that the answer lost is that of the commit and not that of the
  // read.
  bool dropsAnswer;
  int attempts = 0;

  void End(const Outcome& outcome) const {
    if (done) done(outcome);
  }
};

struct LocalDocuments::Watch {
  DocumentRef document;
  OnSnapshot onChange;
  // Empty until the first answer; the server then sends the document as it stands instead of its
  // changes.
  std::optional<std::int64_t> seenVersion;
  bool isAsking = false;
  bool wasRefused = false;
};

void LocalDocuments::Read(DocumentRef document, OnSnapshot answer) {
  const auto read = [document](Server& server) {
    Snapshot snapshot = server.Read(document);
    snapshot.Data();  // Parsed here, away from the main thread.
    return snapshot;
  };
  client_.Ask<Snapshot>(client_.NewTicket(), read, [id = document.id, answer = std::move(answer)](const Result<Snapshot>& result) {
    if (!answer) return;
    result.Ok() ? answer(result.value) : answer(Snapshot::Failure(id, result.error));
  });
}

void LocalDocuments::Find(Query query, OnResult<std::vector<Snapshot>> answer) {
  client_.Ask<std::vector<Snapshot>>(
      client_.NewTicket(), [query](Server& server) { return server.Find(query); }, std::move(answer));
}

void LocalDocuments::Commit(Batch writes, OnDone done) {
  auto commit = [writes = std::move(writes)](Server& server) {
    server.Commit(writes);
    return true;
  };
  client_.Ask<bool>(client_.NewTicket(), std::move(commit), std::move(done));
}

void LocalDocuments::RunTransaction(DocumentRef document, TransactionBody body, OnDone done) {
  Ticket ticket = client_.NewTicket();
  ticket.holdsLine = true;
  const bool dropsAnswer = std::exchange(ticket.dropsAnswer, false);
  StartAttempt(std::make_shared<Transaction>(std::move(document), std::move(body), std::move(done), ticket, dropsAnswer));
}

void LocalDocuments::StartAttempt(std::shared_ptr<Transaction> transaction) {
  const auto read = [document = transaction->document](Server& server) { return server.Read(document); };
  client_.Ask<Snapshot>(transaction->ticket, read, [this, transaction](const Result<Snapshot>& stored) {
    stored.Ok() ? FinishAttempt(transaction, stored.value) : transaction->End(stored);
  });
  // The request has its own copy of the ticket by now. These changes apply to the commit and to
  // further attempts, which are not delayed again and go ahead of waiting requests.
  transaction->ticket.delayFrames = 0;
  transaction->ticket.goesFirst = true;
}

void LocalDocuments::FinishAttempt(std::shared_ptr<Transaction> transaction, const Snapshot& stored) {
  Batch writes;
  const Outcome decided = Attempt([&] { writes = transaction->body(stored); });
  // A body that throws ends the transaction with its error; one that returns no writes ends it as
  // a success.
  if (!decided.Ok() || writes.empty()) return transaction->End(decided);

  Ticket ticket = transaction->ticket;
  // The connection may have gone since the read.
  ticket.fails = !client_.IsReachable();
  ticket.dropsAnswer = transaction->dropsAnswer;
  // If the body saw version 7 and another game has since written version 8, the commit writes
  // nothing and returns false. The body then runs again on the newer document, so it can run up to
  // 25 times.
  auto commit = [document = transaction->document, version = stored.Version(), writes = std::move(writes)](Server& server) {
    return server.CommitIfUnchanged(document, version, writes);
  };
  client_.Ask<bool>(ticket, std::move(commit), [this, transaction](const Result<bool>& written) {
    if (!written.Ok() || written.value) return transaction->End(written);
    if (++transaction->attempts == kMaxAttempts) return transaction->End(Outcome::Failure("the document keeps changing"));
    StartAttempt(transaction);
  });
}

Listener LocalDocuments::Listen(DocumentRef document, OnSnapshot onChange) {
  // The list holds only a weak pointer, so the caller's listener keeps the watch alive, and
  // dropping it ends the watch.
  const auto watch = std::make_shared<Watch>(std::move(document), std::move(onChange));
  watches_.push_back(watch);
  Poll(watch);
  return watch;
}

void LocalDocuments::PollListeners() {
  if (++framesSincePoll_ < kFramesBetweenPolls) return;
  framesSincePoll_ = 0;
  // Expired watches go first, because Poll needs a live one.
  std::erase_if(watches_, [](const auto& watch) { return watch.expired(); });
  for (const auto& watch : watches_) Poll(watch.lock());
}

void LocalDocuments::Poll(const std::shared_ptr<Watch>& watch) {
  // One question at a time: a second one sent before the answer would name the same version and
  // bring the same news twice. A refused watch never asks again.
  if (watch->isAsking || watch->wasRefused || !watch->onChange || !client_.IsReachable()) return;
  watch->isAsking = true;
  const auto ask = [document = watch->document, seen = watch->seenVersion](Server& server) { return server.Changes(document, seen); };
  // A ticket made by hand, so that polling does not use up the faults meant for the game's own
  // requests.
  client_.Ask<std::vector<Snapshot>>({client_.token}, ask, [weak = std::weak_ptr(watch)](const Result<std::vector<Snapshot>>& changes) {
    // The handler may stop its own listener, so the watch is not held while it runs.
    OnSnapshot onChange;
    std::vector<Snapshot> news = changes.value;
    if (const auto watch = weak.lock()) {
      onChange = watch->onChange;
      watch->isAsking = false;
      watch->wasRefused = changes.status == Status::Denied;
      // The last entry is taken as the newest: after versions 5, 6 and 7 the next question starts
      // from 7. With no news the old version stays, so a failed request is simply repeated at a
      // later poll.
      if (!news.empty()) watch->seenVersion = news.back().Version();
      if (watch->wasRefused) news = {Snapshot::Failure(watch->document.id, changes.error)};
    }
    for (const Snapshot& snapshot : news) {
      // Checked before each snapshot: a handler that stops its listener at the first of three does
      // not get the other two.
      if (!weak.expired()) Guard("cloud listener", nullptr, [&] { onChange(snapshot); });
    }
  });
}

}  // namespace cloud
