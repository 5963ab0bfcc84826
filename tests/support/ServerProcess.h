#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>

#include "support/OwnPort.h"

// keepward-cloud on 127.0.0.1. It is killed without warning when this ends. Needs a running engine, to find the program.
class ServerProcess {
 public:
  // Throws when it does not come up.
  explicit ServerProcess(const std::filesystem::path& file, int port = OwnPort());
  ServerProcess(const ServerProcess&) = delete;
  ~ServerProcess();

  pid_t Id() const { return id_; }
  int Port() const { return port_; }
  std::string Address() const { return "http://127.0.0.1:" + std::to_string(port_); }

 private:
  pid_t id_;
  const int port_;
};
