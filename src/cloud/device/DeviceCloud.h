#pragma once

#include "cloud/device/DeviceAuth.h"
#include "cloud/device/DeviceDocuments.h"
#include "cloud/device/DeviceRooms.h"
#include "cloud/device/DeviceServices.h"
#include "engine/core/Ref.h"

namespace cloud {

// The cloud as one device sees it. A request goes from a service through Client and Line to a Host, which checks the rules and uses the
// Store. With a file, which needs no set-up and which several running games may share, each game brings that Host along; with an
// address it is in keepward-cloud, at the far end of a Remote.
//
// Its answers come at the start of the engine's frames.
class DeviceCloud : public Tracked {
 public:
  explicit DeviceCloud(const Settings& settings);

  Client client;
  DeviceAuth auth;
  DeviceAccounts accounts{client};
  Poll poll{client};
  DeviceDocuments documents{client, poll};
  DeviceFunctions functions{client, poll};
  DeviceRemoteValues remoteValues{documents};
  DeviceRooms rooms;
  Services services{client, auth, accounts, documents, functions, remoteValues, poll, poll, rooms};

 private:
  void Pump();
};

// The cloud behind Get. The first call after the engine's start opens it: at `place`, a file or an address, or in the data folder.
// The game defines both, because it knows the server's side.
DeviceCloud& Device(const std::string& place = {}, const std::filesystem::path& authority = {});

}  // namespace cloud
