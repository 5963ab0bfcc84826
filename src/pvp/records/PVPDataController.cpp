#include "pvp/records/PVPDataController.h"

#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "cloud/UntilAnswered.h"
#include "engine/data/Json.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/reports/Reports.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "pvp/records/PVPConvertData.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/rivals/PVPMatchMaking.h"

const std::string& PVPDataController::docName() { return CloudAuthenticationControl::Instance->userDocumentID; }

cloud::DocumentRef PVPDataController::Document() { return {PVPUtility::PathCollection(), docName()}; }

void PVPDataController::OnStart() {
  Reports::Instance->Counted.Add(this, [this](const std::string& function) {
    if (function == PVPUtility::kReportFunction) TryGetData();
  });
  StartRoutine(KeepTeams());
}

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

void PVPDataController::SetBattle(PVPRival enemy, PVPDataTeamComp attack) {
  enemy_ = std::move(enemy);
  attack_ = std::move(attack);
}

std::optional<FB_PVPData> PVPDataController::WithPresentTeams() const {
  if (!IsLoaded() || !PVPMatchMaking::IsArenaOpen() || !PVPConvertData::IsReady()) return std::nullopt;
  // While a tool has switched saving off, who stands on the castle is no choice of the player's.
  if (CloudControl::Instance->permit.IsOthers() || SaveDataManager::Instance->isDisableSaveCloud) return std::nullopt;
  const auto teamOf = [](PVPStats role) { return PVPConvertData::Convert(PVPConvertData::TeamInUse(role)).ToText(); };
  FB_PVPData record = mine_.record;
  record.OffendComp = teamOf(PVPStats::Offender);
  record.DefendComp = teamOf(PVPStats::Defender);
  const bool isNews = record.OffendComp != mine_.record.OffendComp || record.DefendComp != mine_.record.DefendComp;
  return isNews ? std::optional(record) : std::nullopt;
}

// Only the teams are sent: the stored rating may be newer, and even an equal win rate could come back rounded.
cloud::TransactionBody PVPDataController::WriteTeams(const FB_PVPData& record) {
  return [document = Document(), record](const cloud::Snapshot& stored) {
    const Json teams = {{"OffendComp", record.OffendComp}, {"DefendComp", record.DefendComp}};
    return cloud::Batch{stored.Exists() ? cloud::Write::Merge(document, teams) : cloud::Write::Set(document, ToJson(record))};
  };
}

// Others fight whom the record names, so it follows the castle and the player's choice, whatever has kept it from that before.
Routine PVPDataController::KeepTeams() {
  while (true) {
    co_await RealSeconds(1);
    // The castle's own save comes first, and finds out whether another device has changed the teams since.
    const std::optional<FB_PVPData> record = SaveDataManager::Instance->IsUnsaved() ? std::nullopt : WithPresentTeams();
    if (!record) continue;
    const cloud::OnDone keep = [this, id = docName(), record](const cloud::Outcome& outcome) {
      if (!outcome.Ok()) Log::Warning("The arena does not take the teams: {}", outcome.error);
      if (mine_.id != id) return;
      mine_.record.OffendComp = record->OffendComp;
      mine_.record.DefendComp = record->DefendComp;
    };
    const cloud::TransactionBody write = WriteTeams(*record);
    co_await cloud::UntilAnswered(Document(), write, keep);
  }
}

void PVPDataController::OnQuit() {
  if (const std::optional<FB_PVPData> record = WithPresentTeams())
    cloud::Get().documents.RunTransaction(Document(), WriteTeams(*record), {});
}
