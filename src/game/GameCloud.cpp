#include <thread>

#include "cloud/device/DeviceCloud.h"
#include "cloud/host/HttpServer.h"
#include "engine/core/Engine.h"
#include "engine/core/Time.h"
#include "server/ServerSide.h"

namespace cloud {
namespace {

// A server's clock is not virtual, and it takes its time: a headless game that ran ahead would see every answer come minutes late.
void RunInRealTime(const Tracked* owner) {
  Engine::FrameStart.Add(owner, [] {
    const TimeSpan lead = DateTime::UtcNow() - SystemTime();
    if (lead > TimeSpan::zero() && lead <= FromSeconds(2 * Time::kStep)) {
      std::this_thread::sleep_for(lead);
    } else {
      DateTime::ShiftVirtualClock(-lead);
    }
  });
}

}  // namespace

DeviceCloud& Device(const std::string& place, const std::filesystem::path& authority) {
  static std::unique_ptr<DeviceCloud> open;
  if (!open) {
    const EngineOptions& engine = Engine::Options();
    const bool isRemote = IsAddress(place);
    open = std::make_unique<DeviceCloud>(
        Settings{engine.dataFolder, place, !engine.headless, isRemote ? ServerSide{} : MakeServerSide(), authority});
    Engine::AtShutdown([] { open.reset(); });
    if (isRemote && engine.headless) RunInRealTime(open.get());
  }
  return *open;
}

Services& Get() { return Device().services; }

}  // namespace cloud
