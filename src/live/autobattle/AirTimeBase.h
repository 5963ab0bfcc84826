#pragma once

#include "definitions/types/ConvertedTimeSpan.h"
#include "engine/data/DateTime.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// A bank of time in the player's document. A feature spends it in stretches of real time, so the speed of the game does not change how
// fast it drains. Only time in which the game runs counts, whatever the clock says and however long the computer sleeps.
class AirTimeBase : public FetchDataBase {
 public:
  Event<> Changed;

  AirTimeBase(ConvertedTimeSpan FB_SaveData::* field, TimeSpan maxTime) : field_(field), maxTime_(maxTime) {}

  TimeSpan TotalTime() const { return totalTime_; }
  int TotalTimeSec() const;
  bool IsMaxTime(TimeSpan adder) const { return totalTime_ + adder >= maxTime_; }

  // All or nothing: what would reach the cap is refused, and the player is told.
  bool AddTime(TimeSpan adder);
  void UsedTime(int seconds) { SetTotalTime(totalTime_ - std::chrono::seconds(seconds)); }

  // Opens a stretch; false if one is open.
  bool StartStamp();
  bool IsCounting() const { return stretchStart_.has_value(); }
  // The whole seconds of the open stretch so far.
  int TimeUseSec() const;
  // Closes the open stretch, if there is one, and pays for it.
  void Stop();

  void OnCreate() override;
  void OnClodDataLoaded() override;
  void OnQuit() override { Stop(); }

 protected:
  // Kept between nothing and the cap.
  void SetTotalTime(TimeSpan time);

 private:
  ConvertedTimeSpan FB_SaveData::* field_;
  TimeSpan maxTime_;
  TimeSpan totalTime_{};
  // By Time::RealNow().
  std::optional<double> stretchStart_;
  DocumentLink document_;
};

// "4 : 05"; empty for no time.
std::string MinutesAndSeconds(int seconds);
