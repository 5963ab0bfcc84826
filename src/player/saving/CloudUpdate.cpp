#include "player/saving/CloudUpdate.h"

#include <nlohmann/json.hpp>

#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/saving/SessionSystem.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

using Verdict = WritePermit::Verdict;

// Stores what `writes` makes if the permit agrees, and tells `done` what the permit said last.
void WriteIfPermitted(std::function<cloud::Batch()> writes, std::function<void(const cloud::Outcome&, Verdict)> done) {
  const auto verdict = std::make_shared<Verdict>(Verdict::NotInForce);
  CloudControl::Database().RunTransaction(
      *CloudControl::PlayerDocument(),
      [verdict, writes](const cloud::Snapshot& stored) {
        *verdict = CloudControl::Instance ? CloudControl::Instance->permit.Judge(stored) : Verdict::NotInForce;
        return *verdict == Verdict::Write ? writes() : cloud::Batch();
      },
      [verdict, done](const cloud::Outcome& outcome) {
        if (done && CloudControl::Instance) done(outcome, *verdict);
      });
}

cloud::Batch WholeDocument() {
  // Frames have passed since the save was asked for; what was sold in them must not be stored without its coins.
  if (CurrencyStorages::Instance) CurrencyStorages::Instance->SaveAllCurrency();
  FB_SaveData& save = *SaveDataController::TemporarySave();
  if (!SessionSystem::Instance->isSessionPass) save._SessionID = SessionSystem::Instance->DeviceSessionID();
  return {cloud::Write::Set(*CloudControl::PlayerDocument(), EncodeSave(save))};
}

}  // namespace

bool CloudUpdate::IsOfflineData() { return !CloudControl::Instance || !CloudControl::PlayerDocument(); }

void CloudUpdate::WriteWhole(bool isAppQuit) {
  if (IsOfflineData()) return JDebug::SetMessageColor("UpdateAllField IsOfflineData", JDebug::kRed);
  if (!CloudControl::Instance->permit.IsInForce()) return;

  WriteIfPermitted(WholeDocument, [isAppQuit](const cloud::Outcome& outcome, Verdict verdict) {
    WritePermit& permit = CloudControl::Instance->permit;
    SaveDataManager* saver = SaveDataManager::Instance;
    CloudControl::Instance->cloudUpdate->lastFailure_ = outcome.error;
    if (!outcome.Ok()) {
      JDebug::SetMessage("UpdateAllField IsFaulted.", JDebugManager::ShowsSaves());
      Log::Warning("The player's document was not saved: {}", outcome.error);
      if (isAppQuit) return JDebug::SetMessageColor("◭ SaveOnCloudStorage Fail", JDebug::kRed);
      if (saver && permit.IsInForce()) saver->CallBackSaveOnCloudStorageFail(outcome.error);
    } else if (verdict == Verdict::OtherDevice) {
      SessionSystem::NewDevice();
    } else if (verdict == Verdict::Write) {
      JDebug::SetMessage("UpdateAllField IsCompleted.", JDebugManager::ShowsSaves(), JDebug::kGreen);
      permit.NoteWritten();
      if (!saver) return;
      saver->CallBackSaveOnCloudStorage();
      saver->Saved.Raise();
    }
  });
}

void CloudUpdate::UpdateNewSessionID(const std::string& id) {
  if (IsOfflineData()) return;
  const cloud::Batch claim{cloud::Write::Update(*CloudControl::PlayerDocument(), {{"_SessionID", id}})};
  WritePermit& permit = CloudControl::Instance->permit;

  // Without a document in force the game is about to load one, and will get whatever the other device wrote last. With one, it goes
  // on playing that, so the session is only this device's if nobody has written since.
  if (!permit.IsInForce()) return CloudControl::Database().Commit(claim, {});
  permit.Adopt();
  if (!permit.IsStillToCreate()) WriteIfPermitted([claim] { return claim; }, {});
}
