#pragma once

#include "community/logs/LogFileBase.h"
#include "community/logs/WaveHistory.h"

// What the watchdog found, and the errors that the game survived.
class LogBug : public LogFileBase {
 public:
  static inline Ref<LogBug> Instance;

  // Shows each line in the developer console, too.
  bool isConsoleLog = false;
  FIELDS(isConsoleLog);

  LogBug() : LogFileBase({"LogBug.sav", "BugLogs", "LogBug.txt"}) {}
  void OnCreate() override { Instance = this; }
  void WriteLog(std::string_view message) override;

 private:
  std::string Stamp(std::string_view message) const override { return LogFile::Stamped(DateTime::UtcNow(), message); }
};

// What each wave brought in.
class LogCurrencyStack : public LogFileBase {
 public:
  static inline Ref<LogCurrencyStack> Instance;

  LogCurrencyStack() : LogFileBase({"LogCurrencyStack.sav", "Logs", "LogCurrencyStack.txt"}) {}
  void OnCreate() override { Instance = this; }
  void LogWaveEnd();

 private:
  LogFile::Lines ExtraSections() const override;
  void Load(const SaveFile& file) override;
  void Save(SaveFile& file) const override;

  std::vector<HistoryCurrencyStack> stacks_;
  StarterCurrency currentStack_;
};

// What the player did.
class LogFilePlayerBehavior : public LogFileBase {
 public:
  static inline Ref<LogFilePlayerBehavior> Instance;

  LogFilePlayerBehavior() : LogFileBase({"LogFilePlayerBehavior.sav", "Logs", "LogFilePlayerBehavior.txt"}) {}
  void OnCreate() override { Instance = this; }
  void LogWaveEnd();

 private:
  LogFile::Lines ExtraSections() const override { return {WaveHistory::kEndOfSection}; }
};

// How each wave ended, and which had to be played again.
class LogWavePlayer : public LogFileBase {
 public:
  static inline Ref<LogWavePlayer> Instance;

  LogWavePlayer() : LogFileBase({"LogWavePlayer.sav", "Logs", "LogWavePlayer.txt"}) {}
  void OnCreate() override { Instance = this; }
  void LogWave(int wave);
  void LogWaveEnd();

 private:
  LogFile::Lines ExtraSections() const override { return WaveHistory::RepeatSection(plays_); }
  void Load(const SaveFile& file) override;
  void Save(SaveFile& file) const override;

  std::vector<HistoryWavePlay> plays_;
};

// The rows of the battle results that the player has looked at, as a table.
class LogResult : public LogFileBase {
 public:
  static inline Ref<LogResult> Instance;

  LogResult() : LogFileBase({"LogBattleResult.sav", "BattleResult", "LogBattleResult.csv"}) {}
  void OnCreate() override { Instance = this; }
  void AddLogResult(const LogFile::Lines& cells);
  // Turns the rows so far into lines; an export does it too.
  void WriteLogResultInWave();
  std::filesystem::path ExecuteLog() override;

 private:
  std::string Stamp(std::string_view message) const override { return std::string(message); }

  LogFile::Lines rows_;
};

// Keeps no lines: its export is a copy of the device's own save file.
class LogFileSave : public LogFileBase {
 public:
  LogFileSave() : LogFileBase({.FilePathLogExport = "SaveData.txt"}) {}
  void OnStart() override {}
  std::filesystem::path ExecuteLog() override;
};
