#include "devtools/cloud/DuplicateCloud.h"

#include <algorithm>

#include "devtools/cloud/CloudRequests.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"

namespace DevTools {

std::string DuplicateCloud::PathDatabase(BuildFlavour version) {
  if (version == BuildFlavour::producion) return PATH_PRODUCTION;
  return version == BuildFlavour::beta ? PATH_BETA : PATH_INTERNAL;
}

Routine DuplicateCloud::OneClickOverride() {
  constexpr int kLastRank = 100;
  const int rank = oneClickRank = std::min(oneClickRank, kLastRank);
  limitList = std::max(limitList, rank);
  co_await FindDocument();
  if (!ranks.contains(rank)) {
    Log::Info("Ranks not found {}", rank);
    co_return;
  }
  targetDocumentID = ranks.at(rank);
  newDocumentID = _authBasic->myUID;
  co_await LoadDocTarget();
  if (!FB_SaveDataTarget) co_return;
  co_await LoadDocOverride();
  if (!FB_SaveDataOverride) co_return;
  ChangeSession();
  co_await CreateDocument();
}

Routine DuplicateCloud::FindDocument() {
  ranks.clear();
  const cloud::Query query{.collection = PathDatabase(_version), .orderBy = field, .descending = true, .limit = limitList};
  const auto found = CloudRequests::Find(query);
  co_await found.Arrival();
  if (!found->Ok()) co_return;
  int rank = 1;
  for (const cloud::Snapshot& player : found->value) {
    Log::Info("Rank : {} Document : {}", rank, player.Id());
    const Json value = player.Field(query.orderBy);
    if (value.is_null()) continue;
    Log::Info("Rank : {} {} : {}", rank, query.orderBy, value.is_string() ? value.get<std::string>() : ToText(value));
    ranks[rank++] = player.Id();
  }
  Log::Info("FindDocument IsCompleted");
}

Routine DuplicateCloud::LoadDocument(BuildFlavour version, std::string id, std::optional<FB_SaveData>& save) {
  save.reset();
  const auto stored = CloudRequests::Read({PathDatabase(version), id});
  co_await stored.Arrival();
  if (stored->IsMissing()) Log::Info("Document {} does not exist!", id);
  if (!stored->Exists()) co_return;
  try {
    save = DecodeSave(stored->Data());
    Log::Info("Found document {} ", version);
  } catch (const std::runtime_error& error) {
    Log::Error("The document \"{}\" is damaged: {}", id, error.what());
  }
}

void DuplicateCloud::ChangeSession() {
  if (!FB_SaveDataTarget || !FB_SaveDataOverride) return Log::Error("Load the target and the override first");
  FB_SaveDataTarget->_SessionID = FB_SaveDataOverride->_SessionID;
  Log::Info(" ChangeSession {}", FB_SaveDataTarget->_SessionID);
}

Routine DuplicateCloud::CreateDocument() {
  if (!FB_SaveDataTarget) {
    Log::Error("Load the target first");
    co_return;
  }
  const cloud::DocumentRef document{PATH_INTERNAL, newDocumentID};
  // The game's next save would put the former state back.
  const bool isBeingPlayed = CloudControl::PlayerDocument() == document;
  if (isBeingPlayed) SaveDataController::ResetData();

  const auto written = CloudRequests::Store(cloud::Write::Set(document, EncodeSave(*FB_SaveDataTarget)),
                                            fmt::format(" IsCompleted Create new save to cloud [ DocumentID : {} ]", document.id));
  co_await written.Arrival();
  if (!written->Ok())
    Log::Info(" {} [ DocumentID : {} ] True", written->status == cloud::Status::Cancelled ? "IsCanceled" : "IsFaulted", document.id);
  // Also after a failure, which leaves open what is stored. The load switches saving on again.
  if (isBeingPlayed) LoadMainScene();
}

void DuplicateCloud::LoadMainScene() const { CloudControl::Instance->ReloadFromSplash(); }

}  // namespace DevTools
