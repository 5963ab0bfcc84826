#pragma once

#include <atomic>
#include <filesystem>

namespace cloud {

// The file beside a database in which its latest commits stand. Flushing it takes none of the database's locks, and does for all commits
// so far at once.
class WriteAheadLog {
 public:
  // The database must stay open for as long as this lives.
  explicit WriteAheadLog(const std::filesystem::path& database);
  WriteAheadLog(const WriteAheadLog&) = delete;
  ~WriteAheadLog();

  // Returns when the disk has it. Any thread may call it. Throws, and goes on throwing once the disk has failed: what
  // follows a gap in the log would not outlast a power cut.
  void Flush();

 private:
  int descriptor_;
  std::atomic<int> error_ = 0;
};

}  // namespace cloud
