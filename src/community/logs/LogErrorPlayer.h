#pragma once

#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "engine/data/Enum.h"
#include "player/saving/IFetchData.h"

ENUM(ErrorLogType, Normal, System, Cloud, Save, Unit, Bullet, VFX, UI, Data = 9, Animation);

// The errors of this run, which go into one document of the player's whenever the engine logs another; once a second at most.
class LogErrorPlayer : public FetchDataBase {
 public:
  static inline Ref<LogErrorPlayer> Instance;
  static constexpr size_t MAX_LOGS = 200, CUT_LOGS = 100;

  // Only notes it: it goes up with the next error of the engine's.
  void LogError(ErrorLogType logType, std::string_view message);

  void OnCreate() override;
  void OnClodDataLoaded() override;

 private:
  void CallbackLog(LogLevel level, std::string_view text);
  void SaveOnCloud(std::vector<std::string> logs) const;

  std::vector<std::string> logs_;
  std::string deviceInfo_;
  DateTime lastUpdate_;
};
