#pragma once

#include <map>
#include <memory>
#include <string>

#include "player/saving/IFetchData.h"

class ModuleLogEventRepeat;

// The one sender of the game's analytics events. It outlives the scenes.
class CloudAnalyticsLogController : public FetchDataBase {
 public:
  static inline Ref<CloudAnalyticsLogController> Instance;
  static constexpr float SENT_RATE_SEC = 60;

  // Silences InstantSentLog.
  bool isDisable = false;

  CloudAnalyticsLogController();
  ~CloudAnalyticsLogController() override;

  // For what may come in bursts: one name goes out once a minute at most, and the rest is counted in a document of the player's. It sends
  // nothing for a developer.
  void InstantSentLog(const std::string& paraName, const std::string& paraValue);

  void LogLoseWave(int wave);
  void SentLogPlayTimeWave(const std::string& key, const std::string& paramKey, int minutes);
  void SentLogBuildingOpenPanel(const std::string& buildingName);
  void SentLogPVPBattle();
  void SentLogMailBoxOpen();
  void LogRewardOnOpen();
  void LogRewardOnPaid();
  // What a player has written to the makers.
  void SentLogReview(int stars, const std::string& words);

  // "Play_Less_30_Wave": the name of the parameter in events that are told apart by how far the player is.
  static std::string GetPlayerGroup(int wave);

  void OnCreate() override;
  void OnClodDataLoaded() override;

 private:
  // The game time at which each name last went out.
  std::map<std::string, float> eventLists_;
  std::unique_ptr<ModuleLogEventRepeat> moduleLogEventRepeat_;
};
