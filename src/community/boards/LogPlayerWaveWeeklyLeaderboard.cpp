#include "community/boards/LogPlayerWaveWeeklyLeaderboard.h"

#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "community/OwnPlayer.h"
#include "engine/data/SaveFile.h"
#include "player/saving/CloudControl.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/SaveDataController.h"

namespace {

void Append(FB_LogWaveWeekly& history, FB_LogWaveWeeklyLeaderboard row) {
  // A week is closed a second time when the save that followed the first was lost, or when a clock had ended it too early.
  if (!history.logs.empty() && history.logs.back().lastUpdate == row.lastUpdate) history.logs.pop_back();
  if (history.logs.size() > LogPlayerWaveWeeklyLeaderboard::WEEKLY_COUNT) history.logs.clear();
  row.weekly = static_cast<int>(history.logs.size());
  history.logs.push_back(row);
}

}  // namespace

void LogPlayerWaveWeeklyLeaderboard::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kCommunity);
}

void LogPlayerWaveWeeklyLeaderboard::AddWeeklyRank(int waveProgress, DateTime lastReset, int rank) {
  JDebug::SetMessage(fmt::format("AddWeeklyRank # {} - {}", rank, waveProgress));
  if (std::exchange(userId_, OwnPlayer::Id()) != OwnPlayer::Id()) unsent_.clear();
  unsent_.push_back({.waveProgress = waveProgress, .rank = rank, .lastUpdate = lastReset});
  SentToCloud();
}

void LogPlayerWaveWeeklyLeaderboard::SentToCloud() {
  if (unsent_.empty() || userId_ != OwnPlayer::Id()) return;
  const cloud::DocumentRef document{COLLECTION_NAME, userId_};
  const auto rows = std::exchange(unsent_, {});
  const auto history = std::make_shared<FB_LogWaveWeekly>();

  const auto append = [document, rows, history](const cloud::Snapshot& stored) -> cloud::Batch {
    *history = {};
    // Whatever can be read of it is kept.
    static_cast<void>(FromJson(stored.Data(), *history));
    for (const auto& row : rows) Append(*history, row);
    history->lastUpdate = DateTime::UtcNow();
    return {cloud::Write::Set(document, ToJson(*history))};
  };
  CloudControl::Database().RunTransaction(document, append, [self = Instance, document, rows, history](const cloud::Outcome& outcome) {
    JDebug::SetMessage(fmt::format("SaveOnCloud LogWaveWeekly {}.", outcome.Ok() ? "IsCompleted" : "IsFaulted"),
                       JDebugManager::ShowsSaves(), outcome.Ok() ? JDebug::kGreen : JDebug::kYellow);
    if (outcome.Ok()) {
      SaveFile::Open(PATH).Set(KEY, history->logs);
    } else if (self && self->userId_ == document.id) {
      self->unsent_.insert(self->unsent_.begin(), rows.begin(), rows.end());
    }
  });
}
