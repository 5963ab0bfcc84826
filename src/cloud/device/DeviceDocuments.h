#pragma once

#include "cloud/device/Poll.h"

namespace cloud {

class DeviceDocuments final : public Documents {
 public:
  DeviceDocuments(Client& client, Poll& poll);

  void Read(DocumentRef document, OnSnapshot answer) override;
  void Find(Query query, OnResult<std::vector<Snapshot>> answer) override;
  void Commit(Batch writes, OnDone done) override;
  void RunTransaction(DocumentRef document, TransactionBody body, OnDone done) override;
  Listener Listen(DocumentRef document, OnSnapshot onChange) override { return poll_.Listen(std::move(document), std::move(onChange)); }

 private:
  class Cache;
  struct Transaction;

  void StartAttempt(std::shared_ptr<Transaction> transaction);
  void FinishAttempt(std::shared_ptr<Transaction> transaction, const Snapshot& stored);
  // Answers false when `unchanged` names a version that is no longer the latest.
  void Send(const Ticket& ticket, Batch writes, Json unchanged, OnResult<bool> answer);

  Client& client_;
  Poll& poll_;
  std::shared_ptr<Cache> cache_;
};

}  // namespace cloud
