#pragma once

#include "cloud/local/Client.h"

namespace cloud {

class LocalDocuments final : public Documents {
 public:
  explicit LocalDocuments(Client& client) : client_(client) {}

  void Read(DocumentRef document, OnSnapshot answer) override;
  void Find(Query query, OnResult<std::vector<Snapshot>> answer) override;
  void Commit(Batch writes, OnDone done) override;
  void RunTransaction(DocumentRef document, TransactionBody body, OnDone done) override;
  Listener Listen(DocumentRef document, OnSnapshot onChange) override;

  // Once a frame. Other games cannot call this one, so listeners ask for news several times a second.
  void PollListeners();

 private:
  struct Transaction;
  struct Watch;

  void StartAttempt(std::shared_ptr<Transaction> transaction);
  void FinishAttempt(std::shared_ptr<Transaction> transaction, const Snapshot& stored);
  void Poll(const std::shared_ptr<Watch>& watch);

  Client& client_;
  std::vector<std::weak_ptr<Watch>> watches_;
  int framesSincePoll_ = 0;
};

}  // namespace cloud
