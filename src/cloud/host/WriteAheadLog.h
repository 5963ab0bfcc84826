#pragma once

#include <filesystem>
#include <mutex>

namespace cloud {

// The file beside a database in which its latest commits stand. Flushing it takes none of the database's locks, and does for all commits
// so far at once.
//
// What it holds may move into the database only once the disk has it: a power cut during the move would leave pages of commits that nobody
// can complete. SQLite sees to that order, but takes the disk's word. After a failed flush the system has forgotten what the disk did not
// take, and the next flush succeeds without it. So the database must leave the moving to this class, which then first writes the whole log
// once more.
class WriteAheadLog {
 public:
  // The database must stay open for as long as this lives.
  explicit WriteAheadLog(const std::filesystem::path& database);
  WriteAheadLog(const WriteAheadLog&) = delete;
  ~WriteAheadLog();

  // Returns when the disk has it, or throws. Any thread may call it.
  void Flush();
  // Moves the commits into the database when there are many. Call it after a Flush. Whoever writes holds the mutex.
  void Shorten(std::mutex& writers);

 private:
  void WriteAnew() const;

  const std::filesystem::path database_;
  const int descriptor_;
  std::mutex mutex_;       // Guards all below.
  bool isInDoubt_ = true;  // What an earlier server left may have met a failing disk.
  off_t moved_ = 0;        // How long the log was when it was last moved.
};

}  // namespace cloud
