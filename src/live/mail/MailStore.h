#pragma once

#include <list>

#include "cloud/Documents.h"
#include "live/TrustedClock.h"
#include "live/mail/MailRecords.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// The player's mailbox in the cloud. Mail may arrive at any moment, so every change is a transaction on what is stored. It shows when it
// has been stored; until then it waits, through gaps in the connection too.
class MailStore : public FetchDataBase {
 public:
  static inline Ref<MailStore> Instance;

  Event<> Changed;

  const FB_MailBox& Mails() const { return stored_; }
  // What ages are measured against.
  DateTime Now() const { return clock_.Estimate(); }

  void MarkRead(MailCategory category, const FB_Mail& mail);
  void SetPin(MailCategory category, const FB_Mail& mail, bool isPinned);
  void Delete(MailCategory category, std::vector<FB_Mail> mails);
  // The attachments are granted when the cloud has noted it.
  void Collect(MailCategory category, const FB_Mail& mail);
  // Until then, or until it has been refused.
  bool IsCollecting(const FB_Mail& mail) const;

  void OnCreate() override;
  void OnClodDataLoaded() override;

 private:
  // May run several times, on different states, and find itself done already.
  using Change = std::function<void(FB_MailBox&)>;
  struct WaitingChange {
    Change change;
    std::optional<FB_Mail> collected;
  };

  void UpdateMailBox(Change change, std::optional<FB_Mail> collected = {});
  void SendNextChange();
  void UpdateMail(MailCategory category, const FB_Mail& mail, std::function<void(FB_Mail&)> change);
  void OnSnapshot(const cloud::Snapshot& snapshot);
  Routine Open();
  void Accept(FB_MailBox stored, int64_t version);
  void PayCollected();

  cloud::DocumentRef address_;
  DocumentLink document_;
  FB_MailBox stored_;
  int64_t version_ = 0;
  // The first is on its way; the others wait, so that they take effect in the player's order.
  std::list<WaitingChange> waiting_;
  RoutineHandle sending_;
  cloud::Listener ownListener_, mainListener_;
  RoutineHandle opening_;
  TrustedClock clock_;
};
