#include "community/analytics/PlayTime.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIPanelController.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "engine/data/Preferences.h"
#include "engine/math/Numbers.h"

namespace {

constexpr char kNewPlayerKey[] = "NewPlayer", kMinutesKey[] = "WavePlayTime";
constexpr int kLastFollowedWave = 100;

double MinutesSince(DateTime start) { return std::max(0.0, TotalSeconds(DateTime::UtcNow() - start) / 60); }

}  // namespace

void SessionPlayTime::OnFocus(bool hasFocus) {
  if (hasFocus) return OnStart();
  if (Time::Now() - lastTime_ < RATE) return;
  lastTime_ = Time::Now();
  const double minutes = MinutesSince(startTime_);
  const std::string bucket = minutes <= 5 ? "less_5" : minutes <= 10 ? "less_10" : minutes <= 30 ? "less_30" : "more_30";
  IfPresent(&CloudAnalyticsLogController::InstantSentLog, "session_play_time" + bucket, bucket);
}

void LogWavePlayTime::OnStart() {
  UIPanelController::Instance->AddReactiveUIPanelCompleted([] { IfPresent(&LogWavePlayTime::Init); });
}

void LogWavePlayTime::Init() {
  startGame_ = DateTime::UtcNow();
  minutesBefore_ = Preferences::GetFloat(kMinutesKey);
}

void LogWavePlayTime::ResetWave() {
  startGame_ = DateTime::UtcNow();
  minutesBefore_ = 0;
}

void LogWavePlayTime::LogPlayTimeWave(int wave) {
  if (!startGame_ || Preferences::GetInt(kNewPlayerKey) != 1) return;
  if (wave > kLastFollowedWave) return Preferences::SetInt(kNewPlayerKey, 0);
  if (wave < 1 || wave % 10 != 0) return JDebug::SetMessageColor(fmt::format("LogPlayTimeWave ? {} not sent", wave), JDebug::kCyan);
  IfPresent(&CloudAnalyticsLogController::SentLogPlayTimeWave, kMinutesKey, fmt::format("Wave_{}", wave),
            Saturate<int>(GetSumTimePlayed()));
}

float LogWavePlayTime::GetSumTimePlayed() const { return minutesBefore_ + static_cast<float>(MinutesSince(*startGame_)); }

void LogWavePlayTime::StoreMinutes() const {
  if (startGame_) Preferences::SetFloat(kMinutesKey, GetSumTimePlayed());
}
