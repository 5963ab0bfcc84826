#include "community/analytics/CloudAnalyticsLogController.h"

#include "battle/waves/T_WaveControl.h"
#include "community/analytics/DevPass.h"
#include "engine/core/Engine.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/CloudWriteTable.h"
#include "player/saving/SaveDataController.h"

struct FB_LogEventRepeat {
  DateTime lastRepeat = DateTime::UtcNow();
  DateTime beginCollect = lastRepeat;
  std::string onAppVersion{Engine::Version()};
  std::map<std::string, int> keys;
  FIELDS(lastRepeat, beginCollect, onAppVersion, keys);
};

// Counts the events that were held back. Until the stored counts have been read it writes nothing, or it would write over them.
class ModuleLogEventRepeat : public CloudWriteTable<FB_LogEventRepeat> {
 public:
  std::string Collection() const override { return "user_log_event_repeat"; }
  std::string Document() const override { return CloudAuthenticationControl::Instance->userDocumentID; }
  bool IsCloseDebug() const override { return false; }

  void AddRepeat(const std::string& name) {
    Add(name, 1);
    ValueStored.lastRepeat = DateTime::UtcNow();
    if (isRead_) SaveOnCloud();
  }

  void StoredSnapshotExists(const cloud::Snapshot& snapshot) override {
    FB_LogEventRepeat stored;
    if (FromJson(snapshot.Data(), stored).empty()) {
      for (const auto& [name, count] : std::exchange(ValueStored, stored).keys) Add(name, count);
    }
    isRead_ = true;
  }
  void StoredSnapshotDoseNotExists() override { isRead_ = true; }

 private:
  void Add(const std::string& name, int count) { ValueStored.keys[name] = Saturate<int>(int64_t{ValueStored.keys[name]} + count); }

  bool isRead_ = false;
};

namespace {

void Send(std::string name, std::map<std::string, std::string> parameters = {}) {
  cloud::Get().analytics.LogEvent(std::move(name), std::move(parameters));
}

void SendByGroup(std::string name, std::string value) {
  Send(std::move(name), {{CloudAnalyticsLogController::GetPlayerGroup(T_WaveControl::CurrentWave()), std::move(value)}});
}

}  // namespace

CloudAnalyticsLogController::CloudAnalyticsLogController() = default;

CloudAnalyticsLogController::~CloudAnalyticsLogController() = default;

void CloudAnalyticsLogController::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kAnalytics);
}

void CloudAnalyticsLogController::OnClodDataLoaded() {
  moduleLogEventRepeat_ = std::make_unique<ModuleLogEventRepeat>();
  moduleLogEventRepeat_->LoadOnCloud();
}

std::string CloudAnalyticsLogController::GetPlayerGroup(int wave) {
  constexpr std::array kThresholds{10, 30, 50, 100, 200, 500, 1000};
  const auto above = std::ranges::upper_bound(kThresholds, wave);
  return above == kThresholds.end() ? fmt::format("Play_More_{}_Wave", kThresholds.back()) : fmt::format("Play_Less_{}_Wave", *above);
}

void CloudAnalyticsLogController::InstantSentLog(const std::string& paraName, const std::string& paraValue) {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (isDisable || (save && DevPass::Instance().IsDevPass(*save))) return;
  const auto [last, isFirst] = eventLists_.try_emplace(paraName, Time::Now());
  if (isFirst || Time::Now() - last->second >= SENT_RATE_SEC) {
    last->second = Time::Now();
    Send(paraName, {{paraName, paraValue}});
  } else if (moduleLogEventRepeat_) {
    moduleLogEventRepeat_->AddRepeat(paraName);
  }
}

// The dashboards know the event by this spelling.
void CloudAnalyticsLogController::LogLoseWave(int wave) { SendByGroup("Player_Loase_Wave", fmt::format("Lose_Wave_{}", wave)); }

void CloudAnalyticsLogController::SentLogPlayTimeWave(const std::string& key, const std::string& paramKey, int minutes) {
  Send(key, {{paramKey, fmt::format("{} min", minutes)}});
}

void CloudAnalyticsLogController::SentLogBuildingOpenPanel(const std::string& buildingName) {
  Send("BuildingOpenPanel", {{"BuildingOpenPanel", buildingName}});
}

void CloudAnalyticsLogController::SentLogPVPBattle() {
  Send("PVP_Battle");
  JDebug::SetMessageColor("SentLogPVPBattle", JDebug::kMagenta);
}

void CloudAnalyticsLogController::SentLogMailBoxOpen() {
  Send("Mailbox_Open");
  JDebug::SetMessageColor("SentLogMailBoxOpen", JDebug::kMagenta);
}

void CloudAnalyticsLogController::LogRewardOnOpen() { SendByGroup("Reward_Open", "Count_0"); }

void CloudAnalyticsLogController::LogRewardOnPaid() { SendByGroup("Reward_Paid", "Count_0"); }

void CloudAnalyticsLogController::SentLogReview(int stars, const std::string& words) {
  Send("Review", {{"Stars", std::to_string(stars)}, {"Words", words}});
}
