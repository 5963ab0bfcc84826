#pragma once

#include <atomic>
#include <filesystem>

#include "cloud/Functions.h"
#include "cloud/Protocol.h"

namespace cloud {

struct NetworkError : NoAnswer {
  NetworkError(const char* reason, bool mayHaveArrived) : NoAnswer(reason), mayHaveArrived(mayHaveArrived) {}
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
  // From any thread: the present request, and every later one, ends at once.
  void Cancel();
  bool IsCancelled() const { return isCancelled_; }

  static std::string Escape(std::string_view text);

 private:
  WebReply Perform(const std::string& address, const std::string& token);
  // Gives the library's code for how it ended.
  int Transfer();

  void* curl_;
  void* multi_;  // Unlike a request by itself, it can be woken up while it waits.
  std::atomic<bool> isCancelled_ = false;
};

}  // namespace cloud
