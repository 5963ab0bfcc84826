#include "community/logs/HistoryPlayer.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/CheckGamePlayTools.h"
#include "community/boards/WinRateCount.h"
#include "community/logs/LocalLogs.h"
#include "engine/data/SaveFile.h"

void HistoryPlayer::AddHistoryWaveCounting(int wave) {
  if (!isActive || CheckGamePlayTools::simulation) return;
  ++WaveHistory::FindDataWave(wave, historyWaveCounting_).round;
  ReportReplays();
}

void HistoryPlayer::ReportReplays() const {
  int64_t replays = 0;
  for (const HistoryWavePlay& play : historyWaveCounting_) replays += std::max(play.round - 1, 0);
  IfPresent(&WinRateCount::LoadDataReplay, replays);
}

void HistoryPlayer::HistoryWaveEnd() {
  if (!isActive) return;
  const int wave = WaveHistory::Wave();
  WaveHistory::FindDataWave(wave, historyWaveCurrencyStack_).stack = CurrencyStorages::Instance->currencyStack;
  AddHistory(WaveHistory::Outcome());
  for (const std::string& line : WaveHistory::Gains(currentStack_)) AddHistory(line);
  AddHistory(WaveHistory::kEndOfWave);
  const MVPDMG best = BattleControllerBase::instance->GetMVP(wave);
  mvpdmgs_.push_back({wave, {best.units.begin(), best.units.end()}});
}

void HistoryPlayer::PrintHistoryLog() const {
  const auto print = [](const LogFile::Lines& lines, Color color) {
    for (const std::string& line : lines) JDebug::SetMessageColor(line, color);
    return !lines.empty();
  };
  if (print(logList, {}) && print(WaveHistory::RepeatSection(historyWaveCounting_), JDebug::kYellow))
    print(WaveHistory::CurrencySection(historyWaveCurrencyStack_, false), JDebug::kCyan);
}

void HistoryPlayer::Load(const SaveFile& file) {
  LogFileBase::Load(file);
  historyWaveCounting_ = file.Get<decltype(historyWaveCounting_)>(names.key + "_Wave");
  historyWaveCurrencyStack_ = file.Get<decltype(historyWaveCurrencyStack_)>(names.key + "_CurrencyStack");
  mvpdmgs_ = file.Get<decltype(mvpdmgs_)>(names.key + "_MVP");
  currentStack_ = CurrencyStorages::Instance->currencyStack;
  ReportReplays();
}

void HistoryPlayer::Save(SaveFile& file) const {
  LogFileBase::Save(file);
  file.Set(names.key + "_Wave", historyWaveCounting_);
  file.Set(names.key + "_CurrencyStack", historyWaveCurrencyStack_);
  file.Set(names.key + "_MVP", mvpdmgs_);
}

void PlayerHistory::Note(std::string_view line) {
  IfPresent(&HistoryPlayer::AddHistory, line);
  if (LogFilePlayerBehavior::Instance) LogFilePlayerBehavior::Instance->WriteLog(line);
}

void PlayerHistory::WaveStarted(int wave) {
  IfPresent(&HistoryPlayer::AddHistoryWaveCounting, wave);
  IfPresent(&LogWavePlayer::LogWave, wave);
}

void PlayerHistory::WaveEnded() {
  IfPresent(&HistoryPlayer::HistoryWaveEnd);
  IfPresent(&LogFilePlayerBehavior::LogWaveEnd);
  IfPresent(&LogWavePlayer::LogWaveEnd);
  IfPresent(&LogCurrencyStack::LogWaveEnd);
}
