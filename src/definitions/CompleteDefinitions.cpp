#include "definitions/CompleteDefinitions.h"

#include <filesystem>
#include <set>

#include "definitions/AllDefinitions.h"
#include "definitions/stores/ReadItemData.h"
#include "engine/core/Engine.h"

namespace {

std::vector<Asset*> LoadEveryDefinition() {
  std::set<std::string> folders{ReadItemData::path};
  std::error_code unreadable;
  for (const auto& entry : std::filesystem::directory_iterator(Engine::Options().assetFolder / "_DataScriptable", unreadable)) {
    // The settings are plain data.
    if (entry.path().filename() != "Setting") folders.insert("_DataScriptable/" + entry.path().filename().string());
  }
  std::vector<Asset*> definitions;
  for (const std::string& folder : folders) std::ranges::copy(Assets::LoadAll(folder), std::back_inserter(definitions));
  return definitions;
}

// Tells whether `value` has all the files that it needs. What has not is taken off the lists in it.
template <class T>
bool KeepWhatIsWhole(const Asset& file, const std::string& place, T& value) {
  if constexpr (json_detail::AssetPointer<T>) {
    // It may have been left out since.
    if (value && !Assets::Load(value->AssetPath())) value = nullptr;
    if (value || !std::is_pointer_v<T>) return true;
    Log::Error("{}.json: {}: is missing, and what needs it is left out. If it may be missing, declare it as an OptionalAsset",
               file.AssetPath(), place);
    return false;
  } else if constexpr (json_detail::Record<T>) {
    bool isWhole = true;
    ForEachField(place, value, [&](const std::string& at, auto& field) { isWhole &= KeepWhatIsWhole(file, at, field); });
    return isWhole;
  } else if constexpr (json_detail::Map<T>) {
    for (auto& [key, element] : value) KeepWhatIsWhole(file, fmt::format("{}.{}", place, key), element);
  } else if constexpr (std::ranges::random_access_range<T> && requires(T list) { list.erase(list.begin()); }) {
    // Formulas keep hold of the tables' lines, which therefore stay where they are.
    auto element = value.begin();
    for (int i = 0; element != value.end(); ++i) {
      const bool stays = KeepWhatIsWhole(file, fmt::format("{}[{}]", place, i), *element);
      element = stays ? element + 1 : value.erase(element);
    }
  }
  return true;
}

}  // namespace

std::vector<Asset*> LoadCompleteDefinitions() {
  while (true) {
    std::vector<Asset*> definitions = LoadEveryDefinition();
    const size_t incomplete = std::erase_if(definitions, [](Asset* asset) {
      bool isWhole = true;
      ForItsType(*asset, [&](auto& definition) { isWhole = !IsUsable(definition) || KeepWhatIsWhole(definition, "", definition); });
      if (!isWhole) Assets::LeaveOut(*asset);
      return !isWhole;
    });
    if (incomplete == 0) return definitions;
  }
}
