/*
 * Joins the parts of the cloud and, at each frame's start, pumps them one after another in a fixed
 * order.
 */
#include "cloud/local/LocalCloud.h"

#include "engine/core/Engine.h"

namespace cloud {

LocalCloud::LocalCloud(const Settings& settings) : client(settings), auth(client, settings.dataFolder), rooms(client, settings) {
  Engine::FrameStart.Add(this, &LocalCloud::Pump);
}

void LocalCloud::Pump() {
  poll.Pump();
  client.Pump();
  functions.Pump();
  rooms.Pump();
}

}  // namespace cloud
