#include "engine/sound/Sound.h"

#include <algorithm>
#include <deque>

#include "engine/core/Engine.h"

namespace {

// Outlives every engine, so that a handle may be a constant.
std::deque<std::string>& Names() {
  static std::deque<std::string> names{""};
  return names;
}

}  // namespace

Sound::Sound(std::string_view name) : id_(static_cast<int>(std::ranges::find(Names(), name) - Names().begin())) {
  if (id_ == std::ssize(Names())) Names().emplace_back(name);
}

const std::string& Sound::Name() const { return Names()[id_]; }

bool Sound::Exists() const { return std::filesystem::exists(File()); }

std::string Sound::File() const { return Engine::Options().contentFolder / "sound" / (Name() + ".ogg"); }
