#include "cloud/local/LocalCloud.h"

#include "engine/core/Engine.h"

namespace cloud {

LocalCloud::LocalCloud(const Settings& settings) : client(settings), auth(client, settings.dataFolder) {
  Engine::FrameStart.Add(this, &LocalCloud::Pump);
}

void LocalCloud::Pump() {
  documents.PollListeners();
  client.Pump();
  functions.Pump();
}

}  // namespace cloud
