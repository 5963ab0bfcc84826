#include "community/logs/LocalLogs.h"

#include "app/helpers/JDebug.h"
#include "battle/castle/CastleUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/data/SaveFile.h"

void LogBug::WriteLog(std::string_view message) {
  LogFileBase::WriteLog(message);
  if (isActive) JDebug::SetErrorMessage(logList.back(), isConsoleLog);
}

void LogCurrencyStack::LogWaveEnd() {
  if (!isActive) return;
  WaveHistory::FindDataWave(WaveHistory::Wave(), stacks_).stack = CurrencyStorages::Instance->currencyStack;
  WriteLog(fmt::format("Wave [{}] ", WaveHistory::Wave()));
  for (const std::string& line : WaveHistory::Gains(currentStack_)) WriteLog(line);
  WriteLog(fmt::format("Level : {}", CurrencyStorages::Instance->Level()));
  WriteLog(WaveHistory::kEndOfWave);
}

LogFile::Lines LogCurrencyStack::ExtraSections() const {
  return stacks_.empty() ? LogFile::Lines{WaveHistory::kEndOfSection} : WaveHistory::CurrencySection(stacks_, true);
}

void LogCurrencyStack::Load(const SaveFile& file) {
  LogFileBase::Load(file);
  stacks_ = file.Get<decltype(stacks_)>("Currency");
  currentStack_ = CurrencyStorages::Instance->currencyStack;
}

void LogCurrencyStack::Save(SaveFile& file) const {
  LogFileBase::Save(file);
  file.Set("Currency", stacks_);
}

void LogFilePlayerBehavior::LogWaveEnd() {
  WriteLog(WaveHistory::Outcome());
  WriteLog(WaveHistory::kEndOfWave);
}

void LogWavePlayer::LogWave(int wave) {
  if (isActive) ++WaveHistory::FindDataWave(wave, plays_).round;
}

void LogWavePlayer::LogWaveEnd() {
  const CastleUnit& castle = *T_WaveControl::instance->playerCastle();
  const std::string won = fmt::format(" Win HP Castle left : {}/{}", castle.currentHealth, castle.currentMaxHP);
  WriteLog(fmt::format("Wave [{}] {}", WaveHistory::Wave(), castle.currentHealth <= 0 ? " Lose !!! " : won));
}

void LogWavePlayer::Load(const SaveFile& file) {
  LogFileBase::Load(file);
  plays_ = file.Get<decltype(plays_)>("WaveCounting");
}

void LogWavePlayer::Save(SaveFile& file) const {
  LogFileBase::Save(file);
  file.Set("WaveCounting", plays_);
}

void LogResult::AddLogResult(const LogFile::Lines& cells) {
  if (isActive) rows_.push_back(LogFile::RowOf(cells));
}

void LogResult::WriteLogResultInWave() {
  WriteLog("");
  for (const std::string& row : std::exchange(rows_, {})) WriteLog(row);
}

std::filesystem::path LogResult::ExecuteLog() {
  if (!rows_.empty()) WriteLogResultInWave();
  return LogFileBase::ExecuteLog();
}

std::filesystem::path LogFileSave::ExecuteLog() {
  if (!isActive) return {};
  return LogFile::WriteLogFile({ToText(SaveFile::Default().Values(), 2)}, "Logs", names.FilePathLogExport);
}
