#pragma once

#include <map>

#include "community/logs/LogFileBase.h"
#include "community/logs/WaveHistory.h"

// The balancing history of this device: what the player did, how often each wave was started, what it brought in, and who dealt its
// damage. Designers read it in the console.
class HistoryPlayer : public LogFileBase {
 public:
  struct BestUnits {
    int wave = 0;
    std::map<std::string, float> units;
    FIELDS(wave, units);
  };

  static inline Ref<HistoryPlayer> Instance;

  // Old devices have the file under this name, with its blank.
  HistoryPlayer() : LogFileBase({" HistoryPlayer.sav", "History", "HistoryPlayer.txt"}) {}

  void AddHistory(std::string_view message) { WriteLog(message); }
  void AddHistoryWaveCounting(int wave);
  void HistoryWaveEnd();
  void PrintHistoryLog() const;
  const LogFile::Lines& historyMessages() const { return logList; }
  const std::vector<HistoryWavePlay>& historyWaveCounting() const { return historyWaveCounting_; }
  const std::vector<BestUnits>& mvpdmgs() const { return mvpdmgs_; }

  void OnCreate() override { Instance = this; }

 private:
  void Load(const SaveFile& file) override;
  void Save(SaveFile& file) const override;
  void ReportReplays() const;

  std::vector<HistoryWavePlay> historyWaveCounting_;
  std::vector<HistoryCurrencyStack> historyWaveCurrencyStack_;
  std::vector<BestUnits> mvpdmgs_;
  StarterCurrency currentStack_;
};
