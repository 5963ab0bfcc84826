#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

// Where the game asks for a save, and what the player is told when that goes wrong. Whether this device may write is WritePermit's
// business, so asking is always safe.
class SaveDataManager : public Component {
 public:
  static inline Ref<SaveDataManager> Instance;

  // Requests that are not forced are dropped for this long after the start.
  TimeSpan cloudSaveInterval = std::chrono::seconds(10);
  bool isTestInternetConnected = false;  // Acts as if offline.
  bool isDisableSaveCloud = false;

  // Asks the cloud who owns the session, then saves. The game's rules ask for SaveSoon or SaveAtOnce instead: a forced request that meets a
  // gap in the connection ends in a rollback.
  void PreSaveOnCloudStorage(bool isForce = false, bool isAppQuit = false);
  // Saves without asking first; for rewards that must not be claimed twice.
  void SaveOnCloudStorage(bool isForce = false, bool isAppQuit = false);
  // For what the player has just paid for or rearranged: one save a moment later, however many ask in that moment. Both the price and what
  // it has bought must be in the document by then. A payment asks for this by itself.
  void SaveSoon();
  // For what a battle has won. Like SaveSoon, it sits out a gap in the connection.
  void SaveAtOnce();
  // Puts the castle's line-up into the document.
  void SaveOnLocalStorage();
  void LoadOnCloudStorage();

  bool IsTimeCloudSave() const;
  bool IsInternetLoseConnected() const;
  void SetDisableSaveCloud(bool isDisable) { isDisableSaveCloud = isDisable; }

  // For the cloud writers and the connectivity watch.
  void SessionCheckCallback(bool isAppQuit);
  void CallBackSaveOnCloudStorage();
  void CallBackSaveOnCloudStorageFail(const std::string& reason);
  void ConnectionLose();
  void CallBackReConnected();

  // After each write of the player's document that the cloud has accepted.
  Event<> Saved;

  void OnCreate() override;
  void OnFocus(bool hasFocus) override;

  FIELDS(isTestInternetConnected, isDisableSaveCloud);
  ACTIONS(SaveAtOnce, LoadOnCloudStorage);

 private:
  bool Admits(bool isForce);
  Routine SaveAfterAMoment();
  Routine SaveWhileAsking();
  void SaveBeforeQuitting();

  DateTime timeStamp_;
  RoutineHandle comingSave_, savingAgain_;
};
