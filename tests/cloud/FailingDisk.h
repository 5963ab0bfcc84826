#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <map>
#include <random>
#include <set>

// The next flushes of any file fail.
inline std::atomic<int> flushesToFail;

// The disk under the files of one folder, as a power cut would find it. The system keeps what is written in pages, and hands them over at
// the next flush. When that fails it forgets them, whether the disk has taken them or not, and later flushes succeed without them.
class FailingDisk {
 public:
  explicit FailingDisk(std::filesystem::path folder);
  FailingDisk(const FailingDisk&) = delete;
  ~FailingDisk();

  // Called before every write and flush.
  std::function<void()> onAccess;

  // Leaves in another folder what the disk would have, were the power cut now.
  void CutPower(const std::filesystem::path& copy);

  // From the system's functions.
  void NoteWrite(int file, size_t at, size_t size);
  void NoteFlush(int file, bool succeeds);

 private:
  struct File {
    std::string onDisk;
    std::set<size_t> unwrittenPages;
  };

  // Nothing for other files.
  File* FileOf(int descriptor, std::filesystem::path& path);
  // Each page gets to the disk with that chance.
  void HandOver(const std::filesystem::path& path, File& file, double chance);

  const std::filesystem::path folder_;
  std::map<std::string, File> files_;
  std::mt19937 random_{7};
};
