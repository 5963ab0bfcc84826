#pragma once

#include "cloud/Outcome.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "player/saving/WritePermit.h"

// Where the game asks for a save. What is in memory is right until another device has written: a save that cannot go out waits, and is
// repeated until the cloud has taken it. What the cloud lacks for more than a moment is kept on the device, so that the game may end at any
// time. Whether this device may write is WritePermit's business, so asking is always safe.
class SaveDataManager : public Component {
 public:
  static inline Ref<SaveDataManager> Instance;

  bool isTestInternetConnected = false;  // Acts as if offline.
  // Nothing leaves the memory, neither for the cloud nor for the device's file.
  bool isDisableSaveCloud = false;

  // For what the player has just paid for or rearranged: one save a moment later, however many ask in that moment. Both the price and what
  // it has bought must be in the document by then. A payment asks for this by itself.
  void SaveSoon();
  // For what has been won or claimed.
  void SaveAtOnce();
  // For what is no deed of the player's, such as the time played. He loses nothing with it when another device has been used since.
  void SaveBookkeeping();
  // Blocks until all is saved, in the cloud or at least on the device. A server that is not so quick is not waited for.
  void SaveAndWait();
  // Puts the castle's line-up into the document.
  void SaveOnLocalStorage();
  void LoadOnCloudStorage();

  bool IsInternetLoseConnected() const;
  // For the few things that need a connection: without one it tells the player so.
  bool RefusesOffline() const;
  void SetDisableSaveCloud(bool isDisable) { isDisableSaveCloud = isDisable; }

  // The cloud lacks something.
  bool IsUnsaved() const { return isAsked_ || isSending_; }
  // The cloud's reason for refusing the latest save; empty when it did not.
  const std::string& Refusal() const { return refusal_; }
  // After each write of the player's document that the cloud has accepted.
  Event<> Saved;

  // The document in memory has come from the device's file.
  void HandIn();
  // Another document is about to take its place.
  void LeaveDocument();
  // The document of this device has given way to another's. `hadMore`: it held progress that the cloud lacked.
  static void TellOfOtherDevice(bool hadMore);

  void OnCreate() override;
  void OnUpdate() override;
  void OnFocus(bool hasFocus) override;

  FIELDS(isTestInternetConnected, isDisableSaveCloud);
  ACTIONS(SaveAtOnce, LoadOnCloudStorage);

 private:
  void NoteDeed();
  void Ask(double due);
  void Send();
  void OnAnswer(const cloud::Outcome& outcome, WritePermit::Verdict verdict);
  void Keep();
  void AskWhetherToTryAgain();
  void SaveBeforeQuitting();

  bool isAsked_ = false;  // Something has changed since the document was last sent.
  bool isKept_ = false;   // The device's file has it already.
  double due_ = 0;
  bool isSending_ = false;
  double sentAt_ = 0;
  int sendNumber_ = 0;
  std::string refusal_;
  bool isRefusalTold_ = false;
};
