#include "cloud/host/WriteAheadLog.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

#include "cloud/host/Sqlite.h"

namespace cloud {

WriteAheadLog::WriteAheadLog(const std::filesystem::path& database)
    : database_(database), descriptor_(open((std::filesystem::canonical(database).string() + "-wal").c_str(), O_RDWR | O_CLOEXEC)) {
  if (descriptor_ < 0) throw std::system_error(errno, std::generic_category(), "the cloud file's log cannot be opened");
}

WriteAheadLog::~WriteAheadLog() { close(descriptor_); }

void WriteAheadLog::Flush() {
  const std::lock_guard lock(mutex_);
  // The disk may have dropped what it did not take, and what follows a gap would not outlast a power cut.
  if (fdatasync(descriptor_) != 0) hasGap_ = true;
  if (hasGap_) StartAnew();
  hasGap_ = false;
}

// Moves all commits into the database itself, and waits until the disk has that.
void WriteAheadLog::StartAnew() const {
  Sqlite database(database_);
  Rows checkpoint = database.Select("PRAGMA wal_checkpoint(TRUNCATE)");
  if (!checkpoint.Next() || checkpoint.Number(0) != 0) throw SqlError("the disk did not take a change", false);
}

}  // namespace cloud
