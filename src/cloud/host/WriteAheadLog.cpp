#include "cloud/host/WriteAheadLog.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <system_error>
#include <vector>

#include "cloud/host/Sqlite.h"

namespace cloud {
namespace {

constexpr off_t kStep = 4 << 20;
constexpr off_t kLongest = 64 << 20;

}  // namespace

WriteAheadLog::WriteAheadLog(const std::filesystem::path& database)
    : database_(database), descriptor_(open((std::filesystem::canonical(database).string() + "-wal").c_str(), O_RDWR | O_CLOEXEC)) {
  if (descriptor_ < 0) throw std::system_error(errno, std::generic_category(), "the cloud file's log cannot be opened");
}

WriteAheadLog::~WriteAheadLog() { close(descriptor_); }

void WriteAheadLog::Flush() {
  const std::lock_guard lock(mutex_);
  if (fdatasync(descriptor_) != 0) isInDoubt_ = true;
  if (isInDoubt_) WriteAnew();
  isInDoubt_ = false;
}

void WriteAheadLog::WriteAnew() const {
  Sqlite database(database_);
  const SqlTransaction nobodyElseWrites(database);
  std::vector<char> piece(1 << 20);
  ssize_t size = 0;
  for (off_t at = 0; (size = pread(descriptor_, piece.data(), piece.size(), at)) > 0; at += size) {
    if (pwrite(descriptor_, piece.data(), size, at) != size) size = -1;
    if (size < 0) break;
  }
  if (size < 0 || fdatasync(descriptor_) != 0) throw SqlError("the disk did not take a change", false);
}

void WriteAheadLog::Shorten(std::mutex& writers) {
  const std::lock_guard lock(mutex_);
  const off_t size = lseek(descriptor_, 0, SEEK_END);
  if (isInDoubt_ || size < moved_ + kStep) return;
  isInDoubt_ = true;
  Sqlite database(database_);
  database.Run("PRAGMA wal_checkpoint(PASSIVE)");
  // That holds up no writer, but the log begins anew only when none has come meanwhile. Who reads the file for long, as a backup does, is
  // not waited for: the log grows until he is done.
  if (size > kLongest) {
    const std::lock_guard nobodyWrites(writers);
    database.Run("PRAGMA busy_timeout = 0");
    database.Run("PRAGMA wal_checkpoint(TRUNCATE)");
  }
  moved_ = std::min(size, lseek(descriptor_, 0, SEEK_END));
  isInDoubt_ = false;
}

}  // namespace cloud
