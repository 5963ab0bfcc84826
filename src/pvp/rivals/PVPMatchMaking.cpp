#include "pvp/rivals/PVPMatchMaking.h"

#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "community/RankRows.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "player/saving/SaveDataController.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/rivals/PVPDataDefenders.h"

namespace {

// Seconds.
constexpr float kFirstWait = 3, kAnswerWait = 0.5f, kRetryWait = 2;

}  // namespace

bool PVPMatchMaking::IsArenaOpen() {
  return SaveDataController::isCloudLoaded && SaveDataController::TemporarySave()->CastleLevel >= kOpensAtCastleLevel;
}

void PVPMatchMaking::AwaitArena() {
  request_.Stop();
  request_ = StartRoutine(LoadDataDefenders());
}

void PVPMatchMaking::GetDefendersList(bool isForce) {
  request_.Stop();
  request_ = StartRoutine(WaitList(isForce));
}

// Most players are far from the arena, and need not fetch a hundred records at every start.
Routine PVPMatchMaking::LoadDataDefenders() {
  co_await RealSeconds(kFirstWait);
  while (!IsArenaOpen()) co_await RealSeconds(1);
  co_await WaitList(true);
}

Routine PVPMatchMaking::WaitList(bool isForce) {
  for (;; isForce = false) {
    if (isForce || cache_.empty() || DateTime::UtcNow() - lastTimeData_ >= MIN_REFRESH_LIST) Fetch();
    co_await RealSeconds(kAnswerWait);
    // The player may have signed in as one of them.
    std::erase_if(cache_, [](const PVPRival& rival) { return rival.id == PVPDataController::docName(); });
    if (cache_.empty()) {
      JDebug::SetMessageColor("PVP data  empty _ load data again", JDebug::kRed);
    } else if (const FB_PVPData* mine = PVPDataController::instance->myPvPData()) {
      PVPDataDefenders::Instance->SetDefenders(cache_, *mine);
      co_return;
    }
    co_await RealSeconds(kRetryWait);
  }
}

void PVPMatchMaking::Fetch() {
  Log::Info("WaitList PVPMatchMaking");
  const cloud::Query page{.collection = PVPUtility::PathCollection(), .orderBy = PVPUtility::FIELD_ORDER, .limit = LIMIT_ORDER};
  cloud::Get().documents.Find(page, [self = Ref<PVPMatchMaking>(this)](const cloud::Result<std::vector<cloud::Snapshot>>& found) {
    if (!self) return;
    if (!found.Ok() || found.value.empty()) return Log::Info("No userdata is found");
    for (const cloud::Snapshot& stored : found.value) self->Remember(stored);
    self->lastTimeData_ = DateTime::UtcNow();
  });
}

void PVPMatchMaking::Remember(const cloud::Snapshot& stored) {
  PVPRival rival{.id = stored.Id()};
  if (!FromJson(stored.Data(), rival.record).empty()) return;
  rival.record.PlayerName = RankRows::Shown(rival.record.PlayerName);
  const auto known = std::ranges::find(cache_, rival.id, &PVPRival::id);
  (known != cache_.end() ? *known : cache_.emplace_back()) = std::move(rival);
}
