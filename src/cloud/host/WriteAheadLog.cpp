#include "cloud/host/WriteAheadLog.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace cloud {

WriteAheadLog::WriteAheadLog(const std::filesystem::path& database)
    : descriptor_(open((std::filesystem::canonical(database).string() + "-wal").c_str(), O_RDWR | O_CLOEXEC)) {
  if (descriptor_ < 0) throw std::system_error(errno, std::generic_category(), "the cloud file's log cannot be opened");
}

WriteAheadLog::~WriteAheadLog() { close(descriptor_); }

void WriteAheadLog::Flush() {
  if (fdatasync(descriptor_) != 0) error_ = errno;
  if (error_ != 0) throw std::system_error(error_, std::generic_category(), "the disk did not take the change");
}

}  // namespace cloud
