#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "cloud/Snapshot.h"
#include "definitions/items/ItemPack.h"
#include "engine/data/DateTime.h"

// The mailboxes as they are stored, and what the game, the server and the designers' tool all do with them. None outgrows its document: for
// new mail, first what is done with makes room and then the oldest. Nothing comes back, since each letter to everybody is copied only once.

ENUM(MailCategory, System, Notification);
ENUM(MailTag, BattleWin, BattleLose, Other);

struct FB_CustomMailItem {
  // The name of an ItemShortcut.
  std::string ItemType;
  int Amount = 0;

  FIELDS(ItemType, Amount);
};

struct FB_MailItem {
  bool IsCollect = false;
  std::vector<FB_CustomMailItem> CustomMailItemList;

  FIELDS(IsCollect, CustomMailItemList);
};

struct FB_Mail {
  std::string Title{}, Detail{}, Sender{};
  DateTime CreateDate{};
  bool IsNew = true;
  bool IsPin = false;
  std::optional<FB_MailItem> MailItem{};

  // Whatever has been done to either since. Mails have no id.
  bool IsSameAs(const FB_Mail& other) const { return CreateDate == other.CreateDate && Title == other.Title; }
  bool HasGiftWaiting() const { return MailItem && !MailItem->IsCollect; }
  // Read, emptied and not pinned, so that nobody misses it.
  bool IsDone() const { return !IsNew && !IsPin && !HasGiftWaiting(); }
  // Without the lines that name nothing known.
  std::vector<ItemPack> Attachments() const;

  FIELDS(Title, Detail, Sender, CreateDate, IsNew, IsPin, MailItem);
};

// Collected mails get rising numbers, and the player's document knows the last that it has been paid for. So a game that ends between the
// two writes pays at its next start, also for a mail that has been thrown away since, and none pays twice. Several saves may share a
// mailbox, so each receipt names the one that gets the gift; the oldest receipts name none.
struct FB_MailReceipt {
  int Number = 0;
  std::string Save;
  FB_Mail Mail;

  bool IsFor(const std::string& save) const { return Save.empty() || Save == save; }

  FIELDS(Number, Save, Mail);
};

// What the operators have written to everybody, newest first.
struct FB_MailBoxMain {
  std::vector<FB_Mail> SystemMailContainers;
  DateTime Timestamp;

  // Dates it after all earlier ones, since each game copies only what is newer than its last copy. Only system mail goes to everybody.
  // Throws a Refusal when the mail is too long, as FB_MailBox does.
  void Post(MailCategory category, FB_Mail mail, DateTime now);

  FIELDS(SystemMailContainers, Timestamp);
};

// One player's mail, newest first.
struct FB_MailBox {
  std::vector<FB_Mail> SystemMailContainers, NotificationMailContainers;
  DateTime Timestamp;
  // Of the newest mail that has been copied from the main mailbox.
  DateTime lastRefreshMasterTimestamp;
  // The latest ones, oldest first.
  std::vector<FB_MailReceipt> Receipts;

  std::vector<FB_Mail>& List(MailCategory category);
  const std::vector<FB_Mail>& List(MailCategory category) const;
  FB_Mail* Find(MailCategory category, const FB_Mail& mail);
  int NewCount(MailCategory category) const;

  void Post(MailCategory category, FB_Mail mail, DateTime now);
  void CopyFrom(const FB_MailBoxMain& main);
  // If its gift is still waiting. `lastPaid` is the number that the document of `save` knows.
  void Collect(MailCategory category, const FB_Mail& mail, const std::string& save, int lastPaid);
  // Those that are done with and more than 30 days old.
  void DeleteOldMail(DateTime now);

  FIELDS(SystemMailContainers, NotificationMailContainers, Timestamp, lastRefreshMasterTimestamp, Receipts);
};

cloud::DocumentRef MailBoxDocument(bool isInternal, std::string userId);
cloud::DocumentRef MainMailBoxDocument(bool isInternal);

FB_MailItem ToMailItem(std::span<const ItemPack> lines);

// "2 days ago"
std::string AgeText(TimeSpan age);
