#include "FailingDisk.h"

#include <sys/syscall.h>
#include <unistd.h>

#include <algorithm>
#include <utility>

#include "engine/data/Files.h"

namespace {

constexpr size_t kPage = 4096;

FailingDisk* current;

// What SQLite keeps beside a database to share memory is made anew.
bool IsKept(const std::filesystem::path& path) { return !path.string().ends_with("-shm"); }

}  // namespace

// In place of the system's, for the database's library too.
extern "C" {

int fdatasync(int file) {
  const bool fails = flushesToFail > 0;
  flushesToFail -= fails;
  if (current) current->NoteFlush(file, !fails);
  if (!fails) return static_cast<int>(syscall(SYS_fdatasync, file));
  errno = EIO;
  return -1;
}

ssize_t pwrite64(int file, const void* bytes, size_t size, off64_t at) {
  if (current) current->NoteWrite(file, at, size);
  return syscall(SYS_pwrite64, file, bytes, size, at);
}

ssize_t pwrite(int file, const void* bytes, size_t size, off_t at) { return pwrite64(file, bytes, size, at); }
}

FailingDisk::FailingDisk(std::filesystem::path folder) : folder_(std::move(folder)) {
  for (const auto& entry : std::filesystem::directory_iterator(folder_)) {
    if (IsKept(entry.path())) files_[entry.path().filename()].onDisk = ReadFile(entry.path()).value();
  }
  current = this;
}

FailingDisk::~FailingDisk() { current = nullptr; }

FailingDisk::File* FailingDisk::FileOf(int descriptor, std::filesystem::path& path) {
  std::error_code none;
  path = std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(descriptor), none);
  return path.parent_path() == folder_ && IsKept(path) ? &files_[path.filename()] : nullptr;
}

void FailingDisk::HandOver(const std::filesystem::path& path, File& file, double chance) {
  const std::string now = ReadFile(path).value_or("");
  const auto isTaken = [&] { return std::bernoulli_distribution(chance)(random_); };
  if (isTaken()) file.onDisk.resize(now.size());
  for (const size_t page : file.unwrittenPages) {
    const size_t at = page * kPage;
    if (at >= now.size() || !isTaken()) continue;
    const size_t size = std::min(kPage, now.size() - at);
    file.onDisk.resize(std::max(file.onDisk.size(), at + size));
    file.onDisk.replace(at, size, now, at, size);
  }
}

void FailingDisk::NoteWrite(int descriptor, size_t at, size_t size) {
  std::filesystem::path path;
  File* file = FileOf(descriptor, path);
  if (!file) return;
  if (onAccess) onAccess();
  for (size_t page = at / kPage; page * kPage < at + size; ++page) file->unwrittenPages.insert(page);
}

void FailingDisk::NoteFlush(int descriptor, bool succeeds) {
  std::filesystem::path path;
  File* file = FileOf(descriptor, path);
  if (!file) return;
  if (onAccess) onAccess();
  HandOver(path, *file, succeeds ? 1 : .5);
  file->unwrittenPages.clear();
}

void FailingDisk::CutPower(const std::filesystem::path& copy) {
  std::filesystem::create_directories(copy);
  for (auto [name, file] : files_) {
    HandOver(folder_ / name, file, .5);
    ReplaceFile(copy / name, file.onDisk);
  }
}
