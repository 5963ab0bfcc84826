#include "engine/host/Device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

#include <random>

#include "engine/core/Engine.h"
#include "engine/data/Files.h"

namespace {

utsname Names() {
  utsname names{};
  uname(&names);
  return names;
}

}  // namespace

std::string Device::Name() { return Names().nodename; }

std::string Device::System() { return fmt::format("{} {}", SDL_GetPlatform(), std::string(Names().release)); }

int Device::ProcessorCount() { return SDL_GetCPUCount(); }

int Device::MemoryMegabytes() { return SDL_GetSystemRAM(); }

std::string Device::Id() {
  const std::filesystem::path file = Engine::Options().dataFolder / "device-id";
  if (const std::optional<std::string> known = ReadFile(file); known && !known->empty()) return *known;
  std::random_device chance;
  const std::string id = fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
  ReplaceFile(file, id);
  return id;
}

bool Device::IsOnline() {
  ifaddrs* interfaces = nullptr;
  if (getifaddrs(&interfaces) != 0) return false;
  bool online = false;
  for (const ifaddrs* at = interfaces; at; at = at->ifa_next) online |= (at->ifa_flags & (IFF_RUNNING | IFF_LOOPBACK)) == IFF_RUNNING;
  freeifaddrs(interfaces);
  return online;
}

void Device::OpenWebPage(const std::string& url) {
  if (!url.starts_with("https://") && !url.starts_with("http://")) return Log::Error("\"{}\" is no web page", url);
  if (Engine::Options().headless) return Log::Info("Web page: {}", url);
  if (SDL_OpenURL(url.c_str()) != 0) Log::Warning("{} cannot be opened: {}", url, SDL_GetError());
}
