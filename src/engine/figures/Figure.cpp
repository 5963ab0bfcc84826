#include "engine/figures/Figure.h"

#include <deque>
#include <memory>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/figures/FigureData.h"

namespace {

struct Entry {
  std::string name;
  bool loaded = false;
  std::unique_ptr<FigureData> data;
};

// Names outlive the engine, so a handle may be a constant. The first entry is "no figure".
std::deque<Entry>& Entries() {
  static std::deque<Entry> entries(1);
  return entries;
}

std::filesystem::path FileOf(const std::string& name) { return Engine::Options().contentFolder / (name + ".json"); }

std::unique_ptr<FigureData> Load(const std::string& name) {
  const std::filesystem::path file = FileOf(name);
  const Json json = ReadJsonFile(file);
  if (json.is_null()) return nullptr;
  auto data = std::make_unique<FigureData>();
  LogProblems(file.string(), FromJson(json, *data));
  if (data->IsSound()) return data;
  Log::Error("{}: its bones, skins and animations do not fit together", file.string());
  return nullptr;
}

}  // namespace

Figure::Figure(std::string_view name) {
  std::deque<Entry>& entries = Entries();
  id_ = static_cast<int>(std::ranges::find(entries, name, &Entry::name) - entries.begin());
  if (id_ == std::ssize(entries)) entries.emplace_back().name = name;
}

const std::string& Figure::Name() const { return Entries()[id_].name; }

bool Figure::Exists() const {
  std::error_code ignored;
  return id_ != 0 && std::filesystem::exists(FileOf(Name()), ignored);
}

const FigureData* Figure::Data() const {
  Entry& entry = Entries()[id_];
  if (id_ != 0 && !entry.loaded) {
    entry.loaded = true;
    entry.data = Load(entry.name);
    Engine::AtShutdown([&entry] {
      entry.loaded = false;
      entry.data.reset();
    });
  }
  return entry.data.get();
}
