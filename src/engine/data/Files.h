#pragma once

#include <chrono>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// None when the file cannot be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// When this returns true the content is on the disk. Whenever the process dies, the file holds either all of the old content or all of
// the new. A failure is logged.
bool ReplaceFile(const std::filesystem::path& file, std::string_view content);

// Renames a damaged file to "<name>.damaged" (numbered, if that is taken), so that it can still be rescued. Returns the new path; none
// if it could not be moved.
std::optional<std::filesystem::path> KeepAside(const std::filesystem::path& file);

// A new, empty folder among the system's temporary files.
std::filesystem::path MakeTempFolder();

// Keeps other processes from locking the same file, which it creates, until it is destroyed or this process ends, however it ends.
class FileLock {
 public:
  // Waits for another holder no longer than `patience`.
  FileLock(const std::filesystem::path& file, std::chrono::milliseconds patience);
  FileLock(const FileLock&) = delete;
  ~FileLock();

  // Another process has it. A place where no lock can be had at all keeps nobody out.
  bool IsRefused() const { return refused_; }

 private:
  int descriptor_;
  bool refused_ = false;
};
