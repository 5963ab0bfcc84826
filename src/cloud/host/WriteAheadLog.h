#pragma once

#include <filesystem>
#include <mutex>

namespace cloud {

// The file beside a database in which its latest commits stand. Flushing it takes none of the database's locks, and does for all commits
// so far at once.
class WriteAheadLog {
 public:
  // The database must stay open for as long as this lives.
  explicit WriteAheadLog(const std::filesystem::path& database);
  WriteAheadLog(const WriteAheadLog&) = delete;
  ~WriteAheadLog();

  // Returns when the disk has it, or throws. Any thread may call it.
  void Flush();

 private:
  void StartAnew() const;

  const std::filesystem::path database_;
  const int descriptor_;
  std::mutex mutex_;  // Guards all below.
  bool hasGap_ = false;
};

}  // namespace cloud
