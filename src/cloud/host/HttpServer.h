#pragma once

#include "cloud/host/Host.h"

namespace cloud {

DateTime SystemTime();

struct HttpOptions {
  int port = 0;  // 0: any that is free.
  // The contents of two PEM files.
  std::string certificate;
  std::string key;
  // Other machines may connect. That needs the certificate: tokens and passwords never cross a network in the clear.
  bool isOpenToOthers = false;
  std::chrono::seconds longestIdle{30};
  std::function<DateTime()> clock = SystemTime;

  bool IsSecure() const { return !certificate.empty(); }
};

// HTTP round a Host, on threads of its own, for as long as it lives:
//
//   POST /v1/                  a request, with the token in "Authorization: Bearer"
//   GET /<function>?text=      a function as a web address
//   GET /storage/<address>     a file
class HttpServer {
 public:
  // Throws when it cannot listen.
  HttpServer(Host& host, HttpOptions options);
  ~HttpServer();

  int Port() const;

 private:
  struct Daemon;
  std::unique_ptr<Daemon> daemon_;
};

}  // namespace cloud
