#pragma once

#include "cloud/host/ServerSide.h"

struct ServerOptions {
  // Made-up rivals, so that a lone player finds full boards, guilds and opponents.
  bool withBots = true;
};

// The game's side of its cloud, the same inside the game and in keepward-cloud. Call it on the main thread: content is read here.
cloud::ServerSide MakeServerSide(const ServerOptions& options = {});
