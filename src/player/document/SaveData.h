#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/data/SaveFile.h"

// One value in the device's save file. Every Get reads the file's value, every Set is on the disk when it returns.
template <class T>
struct LocalKey {
  const char* key;

  T Get() const { return SaveFile::Default().Get(key, T{}); }
  void Set(const T& value) const { SaveFile::Default().Set(key, value); }
};

// What is kept on the device and not in the player's document: `SaveData::NewItems.Get()`.
namespace SaveData {

inline constexpr LocalKey<std::map<std::string, int>> WorldMapLandUpgrades{"WorldMapLandUpgrades"};
inline constexpr LocalKey<std::vector<std::string>> UnlockTexts{"Hv_UnlockTexts"};
inline constexpr LocalKey<std::vector<std::string>> NewItems{"NewItems"};
// The tiles of the main screen that are no longer new to the player.
inline constexpr LocalKey<std::vector<std::string>> KnownShortcuts{"KnownShortcuts"};

}  // namespace SaveData
