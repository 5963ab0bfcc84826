#pragma once

#include "cloud/host/Store.h"

namespace cloud {

struct RescuedStore {
  std::unique_ptr<Store> store;
  std::string notice;  // For the player; empty when all was well.
};

// Nobody makes backups of the cloud inside a game, so it keeps a second copy, "<file>.spare", which gets every change too. This opens
// the newer of the two that is whole and renews the other. Nothing that held progress is overwritten: it is renamed.
RescuedStore OpenWithSpare(const std::filesystem::path& file);

}  // namespace cloud
