#pragma once

#include <algorithm>
#include <ranges>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Log.h"
#include "engine/data/Assets.h"

// Whether it is switched on and has an id. Files without one are only there to be inherited from.
bool IsUsable(const auto& definition) {
  if constexpr (requires { definition.IsDisableData(); }) return !definition.IsDisableData() && !definition.uniqueID().empty();
  return true;
}

// Those that can be used, last first.
template <class T>
std::vector<const T*> DisableDataClean(const std::vector<T*>& entries) {
  std::vector<const T*> usable;
  for (const T* entry : entries | std::views::reverse) {
    if (entry && IsUsable(*entry)) usable.push_back(entry);
  }
  return usable;
}

template <class T>
std::vector<const T*> LoadUsable(std::string_view folder) {
  return DisableDataClean(Assets::LoadAll<T>(folder));
}

template <class T>
std::vector<const T*> SortOrderNameData(std::vector<const T*> entries) {
  std::ranges::stable_sort(entries, {}, &T::nameObject);
  return entries;
}

// The asset of a folder that should hold exactly one. Its absence is reported.
template <class T>
const T* LoadFirst(std::string_view folder) {
  const std::vector<T*> found = Assets::LoadAll<T>(folder);
  if (found.empty()) Log::Error("{}: there is no {}", folder, TypeName(typeid(T)));
  return found.empty() ? nullptr : found.front();
}

// The definitions of one folder, in order and by id. A repeated id is reported, and only its first entry is kept.
template <class T>
class DefinitionList {
 public:
  using Array = std::vector<const T*>;

  explicit DefinitionList(const Array& entries) {
    for (const T* entry : entries) {
      const auto [holder, isNew] = byID_.emplace(entry->uniqueID(), entry);
      if (isNew) {
        array_.push_back(entry);
      } else {
        Log::Error("{}: the id \"{}\" is also that of {}", entry->AssetPath(), holder->first, holder->second->AssetPath());
      }
    }
  }

  const Array& ArrayData() const { return array_; }

  const T* Find(std::string_view id) const {
    const auto found = byID_.find(id);
    return found == byID_.end() ? nullptr : found->second;
  }

 private:
  Array array_;
  std::unordered_map<std::string_view, const T*> byID_;
};
