#include "pvp/records/PVPDataController.h"

#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "engine/data/Json.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"
#include "pvp/records/PVPUtility.h"

const std::string& PVPDataController::docName() { return CloudAuthenticationControl::Instance->userDocumentID; }

cloud::DocumentRef PVPDataController::Document() { return {PVPUtility::PathCollection(), docName()}; }

void PVPDataController::LoadRecord() {
  comingLoad_.Stop();
  comingLoad_ = StartRoutine(LoadAfterAMoment());
}

Routine PVPDataController::LoadAfterAMoment() {
  do co_await RealSeconds(1);
  while (!SaveDataController::isCloudLoaded);
  TryGetData();
}

void PVPDataController::TryGetData() {
  // A new record takes its name from the player's document.
  if (!SaveDataController::isCloudLoaded) return;
  cloud::Get().documents.Read(Document(), [self = Ref<PVPDataController>(this)](const cloud::Snapshot& stored) {
    if (!self || stored.HasFailed() || stored.Id() != docName()) return;
    if (stored.IsMissing()) return self->OnLoadDataFail();
    if (FB_PVPData record; FromJson(stored.Data(), record).empty()) self->OnLoadDataSuccess(std::move(record));
  });
}

void PVPDataController::OnLoadDataSuccess(FB_PVPData loaded) {
  mine_ = {docName(), std::move(loaded)};
  JDebug::SetMessage("PVPDataController OnLoadDataSuccess");
  Loaded.Raise();
}

void PVPDataController::OnLoadDataFail() {
  mine_ = {docName(), FB_PVPData::OfNewcomer(SaveDataController::TemporarySave()->PlayerName, DateTime::UtcNow())};
  cloud::Get().documents.Commit({cloud::Write::Set(Document(), ToJson(mine_.record))}, [](const cloud::Outcome& outcome) {
    if (outcome.Ok()) JDebug::SetMessageColor("OnLoadDataFail - Create new data complete", JDebug::kMagenta);
  });
}

const FB_PVPData* PVPDataController::myPvPData() {
  if (IsLoaded()) return &mine_.record;
  TryGetData();
  return nullptr;
}

void PVPDataController::SetTeam(PVPStats role, std::string team) {
  if (!IsLoaded()) return;
  (role == PVPStats::Defender ? mine_.record.DefendComp : mine_.record.OffendComp) = std::move(team);
  OnSaveUpdate();
}

// Only the teams are sent: the stored rating may be newer, and even an equal win rate could come back rounded.
void PVPDataController::OnSaveUpdate() const {
  JDebug::SetMessageColor("OnSaveUpdate", JDebug::kGreen);
  const auto write = [document = Document(), record = mine_.record](const cloud::Snapshot& stored) {
    const Json teams = {{"OffendComp", record.OffendComp}, {"DefendComp", record.DefendComp}};
    return cloud::Batch{stored.Exists() ? cloud::Write::Merge(document, teams) : cloud::Write::Set(document, ToJson(record))};
  };
  cloud::Get().documents.RunTransaction(Document(), write, {});
}
