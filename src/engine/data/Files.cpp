#include "engine/data/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <thread>

#include "engine/core/Log.h"

namespace fs = std::filesystem;

namespace {

class Descriptor {
 public:
  Descriptor(const fs::path& file, int flags) : number_(open(file.c_str(), flags | O_CLOEXEC, 0600)) {}
  Descriptor(const Descriptor&) = delete;
  ~Descriptor() {
    if (IsOpen()) close(number_);
  }

  bool IsOpen() const { return number_ >= 0; }
  bool Sync() const { return fsync(number_) == 0; }
  ssize_t Read(char* buffer, size_t size) const { return TEMP_FAILURE_RETRY(read(number_, buffer, size)); }

  bool WriteAll(std::string_view content) const {
    while (!content.empty()) {
      const ssize_t written = TEMP_FAILURE_RETRY(write(number_, content.data(), content.size()));
      if (written < 0) return false;
      content.remove_prefix(written);
    }
    return true;
  }

 private:
  int number_;
};

}  // namespace

std::optional<std::string> ReadFile(const fs::path& file) {
  const Descriptor input(file, O_RDONLY);
  if (!input.IsOpen()) return std::nullopt;
  std::string content;
  for (char buffer[1 << 14];;) {
    const ssize_t count = input.Read(buffer, sizeof buffer);
    if (count <= 0) return count == 0 ? std::optional(std::move(content)) : std::nullopt;
    content.append(buffer, count);
  }
}

bool ReplaceFile(const fs::path& file, std::string_view content) {
  const fs::path folder = fs::absolute(file).parent_path();
  const fs::path draft = fmt::format("{}.{}.draft", file.string(), getpid());
  std::error_code ignored;
  fs::create_directories(folder, ignored);

  const Descriptor output(draft, O_WRONLY | O_CREAT | O_TRUNC);
  if (output.IsOpen() && output.WriteAll(content) && output.Sync() && rename(draft.c_str(), file.c_str()) == 0 &&
      Descriptor(folder, O_RDONLY | O_DIRECTORY).Sync())
    return true;

  const std::string reason = std::strerror(errno);
  fs::remove(draft, ignored);
  Log::Error("{} cannot be written: {}", file.string(), reason);
  return false;
}

std::optional<fs::path> KeepAside(const fs::path& file) {
  std::error_code error;
  fs::path aside = file.string() + ".damaged";
  for (int number = 2; fs::exists(aside, error); ++number) aside = fmt::format("{}.damaged-{}", file.string(), number);
  fs::rename(file, aside, error);
  return error ? std::nullopt : std::optional(aside);
}

fs::path MakeTempFolder() {
  std::string name = fs::temp_directory_path() / "keepward-XXXXXX";
  if (!mkdtemp(name.data())) throw std::system_error(errno, std::generic_category(), name);
  return name;
}

FileLock::FileLock(const fs::path& file, std::chrono::milliseconds patience) {
  std::error_code ignored;
  fs::create_directories(fs::absolute(file).parent_path(), ignored);
  descriptor_ = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666);

  const auto latest = std::chrono::steady_clock::now() + patience;
  while (!refused_ && flock(descriptor_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    refused_ = std::chrono::steady_clock::now() >= latest;
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
}

FileLock::~FileLock() {
  if (descriptor_ >= 0) close(descriptor_);
}
