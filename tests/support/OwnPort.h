#pragma once

#include <netinet/in.h>

#include <stdexcept>

// A port on 127.0.0.1 for the servers of this test alone, until its process ends. Without that, the system would give the port to somebody
// else's connection while a server starts again.
inline int OwnPort() {
  const int place = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  constexpr int kYes = 1;  // Servers may listen there, too.
  setsockopt(place, SOL_SOCKET, SO_REUSEADDR, &kYes, sizeof kYes);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  if (bind(place, reinterpret_cast<const sockaddr*>(&address), size) != 0) throw std::runtime_error("no port is free");
  getsockname(place, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}
