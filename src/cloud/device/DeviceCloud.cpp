#include "cloud/device/DeviceCloud.h"

#include "engine/core/Engine.h"

namespace cloud {

DeviceCloud::DeviceCloud(const Settings& settings) : client(settings), auth(client, settings.dataFolder), rooms(client, settings) {
  Engine::FrameStart.Add(this, &DeviceCloud::Pump);
}

void DeviceCloud::Pump() {
  poll.Pump();
  client.Pump();
  functions.Pump();
  rooms.Pump();
}

}  // namespace cloud
