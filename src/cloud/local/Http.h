#pragma once

#include <atomic>
#include <filesystem>

#include "cloud/Functions.h"

namespace cloud {

// No answer came.
struct NetworkError : std::runtime_error {
  NetworkError(const char* reason, bool mayHaveArrived) : std::runtime_error(reason), mayHaveArrived(mayHaveArrived) {}
  bool mayHaveArrived;
};

// One kept connection, used by one thread at a time. It speaks only http and https, always verifies a certificate, follows no
// redirection, and sends nothing twice. Its requests block, and throw NetworkError.
class Http {
 public:
  // With `authority`, the certificates in that file are trusted instead of the system's.
  explicit Http(const std::filesystem::path& authority = {});
  Http(const Http&) = delete;
  ~Http();

  WebReply Get(const std::string& address, const std::string& token = {});
  WebReply Post(const std::string& address, const std::string& token, std::string_view body);
  // From any thread: the present request, and every later one, ends soon.
  void Cancel() { isCancelled_ = true; }
  bool IsCancelled() const { return isCancelled_; }

  static std::string Escape(std::string_view text);

 private:
  WebReply Perform(const std::string& address, const std::string& token);

  void* curl_;
  std::atomic<bool> isCancelled_ = false;
};

}  // namespace cloud
