#include "community/logs/LogFileBase.h"

#include "app/settings/FPSCounter.h"
#include "engine/core/Engine.h"
#include "engine/data/SaveFile.h"

void LogFileBase::OnStart() {
  isLoaded_ = isActive;
  if (isActive) Load(SaveFile::Open(names.FilePathSave));
}

void LogFileBase::SwitchOn() {
  if (!std::exchange(isActive, true)) OnStart();
}

void LogFileBase::Load(const SaveFile& file) { logList = file.Get<LogFile::Lines>(names.key); }

void LogFileBase::Save(SaveFile& file) const {
  if (!logList.empty()) file.Set(names.key, logList);
}

void LogFileBase::Store() {
  if (isLoaded_) Save(SaveFile::Open(names.FilePathSave));
}

void LogFileBase::WriteLog(std::string_view message) {
  if (isActive) logList.push_back(Stamp(message));
}

std::filesystem::path LogFileBase::ExecuteLog() {
  if (!isActive) return {};
  const FPSCounter* counter = FPSCounter::Instance;
  LogFile::Lines lines{LogFile::DeviceInfo(counter ? fmt::format("FPS AVG In Game : {}", counter->GetAVGFrameRateInGame()) : "")};
  std::ranges::copy(logList, std::back_inserter(lines));
  std::ranges::copy(ExtraSections(), std::back_inserter(lines));
  return LogFile::WriteLogFile(lines, "Logs", names.FilePathLogExport);
}

void LogFileBase::DeleteSave() {
  if (names.FilePathSave.empty()) return;
  SaveFile::Delete(names.FilePathSave);
  OnStart();
}

void LogFileBase::ShareDataFile() { ShareFiles({ExecuteLog()}); }

void ShareFiles(const std::vector<std::filesystem::path>& files) {
  namespace fs = std::filesystem;
  const fs::path folder = Engine::Options().dataFolder / "Shared";
  std::error_code error;
  fs::create_directories(folder, error);
  int copied = 0;
  for (const fs::path& file : files)
    if (!file.empty() && !error) copied += fs::copy_file(file, folder / file.filename(), fs::copy_options::overwrite_existing, error);
  if (error) return Log::Error("The logs were not shared: {}", error.message());
  Log::Info(" Share result: {}, selected app: {}", copied > 0 ? "Shared" : "NotShared", folder.string());
}
