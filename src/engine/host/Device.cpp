#include "engine/host/Device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <sstream>

#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/draw/Renderer.h"

namespace {

utsname Names() {
  utsname names{};
  uname(&names);
  return names;
}

std::string ProcessorFact(std::string_view key) {
  std::istringstream lines(ReadFile("/proc/cpuinfo").value_or(""));
  for (std::string line; std::getline(lines, line);)
    if (const size_t colon = line.find(": "); line.starts_with(key) && colon != line.npos) return line.substr(colon + 2);
  return {};
}

}  // namespace

std::string Device::Name() { return Names().nodename; }

std::string Device::System() { return fmt::format("{} {}", SDL_GetPlatform(), std::string(Names().release)); }

std::string Device::ProcessorName() { return ProcessorFact("model name"); }

int Device::ProcessorMegahertz() { return std::atoi(ProcessorFact("cpu MHz").c_str()); }

std::string Device::GraphicsDriver() {
  SDL_RendererInfo info{};
  return Renderer::Current() && SDL_GetRendererInfo(Renderer::Current()->Native(), &info) == 0 ? info.name : "";
}

int Device::ProcessorCount() { return SDL_GetCPUCount(); }

int Device::MemoryMegabytes() { return SDL_GetSystemRAM(); }

void Device::OpenWebPage(const std::string& url) {
  if (!url.starts_with("https://") && !url.starts_with("http://")) return Log::Error("\"{}\" is no web page", url);
  if (Engine::Options().headless) return Log::Info("Web page: {}", url);
  if (SDL_OpenURL(url.c_str()) != 0) Log::Warning("{} cannot be opened: {}", url, SDL_GetError());
}
