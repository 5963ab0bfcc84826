#include "live/autobattle/AirTimeBase.h"

#include "app/helpers/ExtensionTime.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UINotificationManager.h"
#include "engine/math/Numbers.h"
#include "player/saving/LoadOrder.h"

using namespace std::chrono_literals;

void AirTimeBase::OnCreate() { SaveDataController::RegisterFetchData(this, LoadOrder::kTimeBanks); }

void AirTimeBase::OnClodDataLoaded() {
  totalTime_ = ExtensionTime::ConvertToTimeSpan(document_.Attach()->*field_);
  Changed.Raise();
}

int AirTimeBase::TotalTimeSec() const { return Saturate<int>(totalTime_ / 1s); }

void AirTimeBase::SetTotalTime(TimeSpan time) {
  totalTime_ = std::clamp(time, TimeSpan::zero(), maxTime_);
  if (FB_SaveData* save = document_.Get()) save->*field_ = ExtensionTime::Split(totalTime_);
  Changed.Raise();
}

bool AirTimeBase::AddTime(TimeSpan adder) {
  if (IsMaxTime(adder)) return Refuse("Time is full stack");
  SetTotalTime(totalTime_ + adder);
  const auto [days, hours, minutes, seconds] = ExtensionTime::Split(totalTime_);
  JDebug::SetMessage(fmt::format("[Add Time] Total Times {} D : {} H : {} M : {} S", days, hours, minutes, seconds));
  return true;
}

bool AirTimeBase::StartStamp() {
  if (IsCounting()) return false;
  stretchStart_ = Time::RealNow();
  return true;
}

int AirTimeBase::TimeUseSec() const { return IsCounting() ? Saturate<int>(Time::RealNow() - *stretchStart_) : 0; }

void AirTimeBase::Stop() {
  if (!IsCounting()) return;
  const int used = TimeUseSec();
  stretchStart_.reset();
  UsedTime(used);
}

std::string MinutesAndSeconds(int seconds) { return seconds > 0 ? fmt::format("{} : {:02}", seconds / 60, seconds % 60) : ""; }
