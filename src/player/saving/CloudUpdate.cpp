#include "player/saving/CloudUpdate.h"

#include <nlohmann/json.hpp>

#include "app/helpers/JDebug.h"
#include "player/account/VersionControl.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/saving/SessionSystem.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

using Verdict = WritePermit::Verdict;

FB_SaveData& WholeDocument() {
  // Frames have passed since the save was asked for; what was sold in them must not be stored without its coins.
  if (CurrencyStorages::Instance) CurrencyStorages::Instance->SaveAllCurrency();
  FB_SaveData& save = *SaveDataController::TemporarySave();
  save.Timestamp = DateTime::UtcNow();
  if (const SessionSystem* session = SessionSystem::Instance; session && !session->isSessionPass)
    save._SessionID = session->DeviceSessionID();
  return save;
}

}  // namespace

bool CloudUpdate::IsOfflineData() { return !CloudControl::Instance || !CloudControl::PlayerDocument(); }

void CloudUpdate::UpdateAllField(std::function<void(const cloud::Outcome&, Verdict)> done) {
  if (IsOfflineData()) return JDebug::SetMessageColor("UpdateAllField IsOfflineData", JDebug::kRed);
  const cloud::DocumentRef document = *CloudControl::PlayerDocument();
  const auto verdict = std::make_shared<Verdict>(Verdict::NotInForce);
  const auto write = [document, verdict](const cloud::Snapshot& stored) -> cloud::Batch {
    if (!CloudControl::Instance) return {};
    WritePermit& permit = CloudControl::Instance->permit;
    *verdict = permit.Judge(stored);
    if (*verdict != Verdict::Write) return {};
    const FB_SaveData& save = WholeDocument();
    permit.NoteSent(stored, save.Timestamp);
    return {cloud::Write::Set(document, EncodeSave(save))};
  };
  CloudControl::Database().RunTransaction(document, write, [verdict, done = std::move(done)](const cloud::Outcome& outcome) {
    if (CloudControl::Instance) done(outcome, *verdict);
  });
}

void CloudUpdate::KeepOnDevice() {
  const WritePermit& permit = CloudControl::Instance->permit;
  KeptSave::Write({VersionControl::DatabasePath(), permit.UserId()}, permit.Before(), EncodeSave(WholeDocument()));
}

void CloudUpdate::UpdateNewSessionID(const std::string& id) {
  if (IsOfflineData()) return;
  WritePermit& permit = CloudControl::Instance->permit;
  // Without a document in force the game is about to load one, and will get whatever the other device wrote last. With one, it goes
  // on playing that, so the session is only this device's if nobody has written since.
  if (!permit.IsInForce())
    return CloudControl::Database().Commit({cloud::Write::Update(*CloudControl::PlayerDocument(), {{"_SessionID", id}})}, {});
  permit.Adopt();
  if (SaveDataManager::Instance) SaveDataManager::Instance->SaveBookkeeping();
}
