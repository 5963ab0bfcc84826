#pragma once

#include "cloud/Snapshot.h"
#include "player/saving/KeptSave.h"

// The one place that decides whether this device may write the player's document now. Every write asks it inside its transaction, about
// the very state that it would replace, so nothing old can overwrite something newer however requests and devices interleave.
//
// It may when the document in memory is the one last loaded for the signed-in player, and the stored one names no other device.
class WritePermit {
 public:
  enum class Verdict { Write, NotInForce, OtherDevice };

  // The document in memory has just been made from `stored`, or for lack of it.
  void Grant(const cloud::Snapshot& stored);
  // This device has given itself a session without asking the player, because it or the document had none.
  void Adopt();
  // The document in memory has been sent to replace `stored`. Whether it arrives is another matter.
  void NoteSent(const cloud::Snapshot& stored, DateTime stamp);

  // What can be told without the cloud. Off from the start of a load until its hand-over.
  bool IsInForce() const;
  Verdict Judge(const cloud::Snapshot& stored);
  // The latest state that was judged is another device's, and the player has not taken it over yet.
  bool IsOthers() const { return !IsOwn(owner_); }

  // The session that `stored` belongs to. An adopted one counts before it has reached the cloud, as long as nobody else has written.
  std::string OwnerOf(const cloud::Snapshot& stored) const;

  // The player whose document is in memory. Somebody else may have signed in since.
  const std::string& UserId() const { return userId_; }
  const KeptSave::Before& Before() const { return before_; }

 private:
  static bool IsOwn(const std::string& session);

  std::string userId_;
  std::int64_t loadedVersion_ = 0;
  std::string owner_;  // Of the state that was loaded or, later, judged.
  KeptSave::Before before_;
};
