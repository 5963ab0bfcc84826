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

LocalCloud& Local(const std::filesystem::path& file) {
  static std::unique_ptr<LocalCloud> open;
  if (!open) {
    open = std::make_unique<LocalCloud>(Settings{Engine::Options().dataFolder, file, !Engine::Options().headless});
    Engine::AtShutdown([] { open.reset(); });
  }
  return *open;
}

Services& Get() { return Local().services; }

}  // namespace cloud
