#pragma once

#include "community/logs/LogFile.h"
#include "engine/core/Log.h"

namespace CSVWriter {

// A comma in a name would push all later columns aside.
inline std::string Cell(std::string name) {
  std::erase(name, ',');
  return name;
}

// Writes a tool's table, and tells the designer where it is.
inline void WriteLog(const std::string& folder, const std::string& name, const LogFile::Lines& lines) {
  const std::filesystem::path file = LogFile::WriteLogFile(lines, folder, LogFile::DatedName(name));
  if (!file.empty()) Log::Info("Wrote {}", file.string());
}

}  // namespace CSVWriter
