#include "cloud/local/LocalCloud.h"
#include "engine/core/Engine.h"
#include "server/ServerSide.h"

namespace cloud {

LocalCloud& Local(const std::filesystem::path& file) {
  static std::unique_ptr<LocalCloud> open;
  if (!open) {
    open = std::make_unique<LocalCloud>(Settings{Engine::Options().dataFolder, file, !Engine::Options().headless, MakeServerSide()});
    Engine::AtShutdown([] { open.reset(); });
  }
  return *open;
}

Services& Get() { return Local().services; }

}  // namespace cloud
