#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"

// Writes text and CSV files below the data folder, for the logs and the developers' tools. Each write replaces the file of that name; one
// that fails is logged as an error and gives an empty path.
namespace LogFile {

using Lines = std::vector<std::string>;

std::filesystem::path WriteLogFile(const Lines& logs, const std::string& folder, const std::string& fileName);
// "name_9-5_3_4-3.csv", with the time of this run's first such name.
std::string DatedName(const std::string& name);
// Each cell is followed by a comma.
std::string RowOf(const Lines& cells);

// The device's wall clock.
DateTime LocalNow();
std::string Stamped(DateTime time, std::string_view message);
// `extraLine` stands last in the block.
std::string DeviceInfo(const std::optional<std::string>& extraLine);

}  // namespace LogFile
