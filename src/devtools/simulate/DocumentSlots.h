#pragma once

#include <functional>
#include <string>

struct FB_SaveData;

// Copies of the player's document in save files of this device. Both work between battles only; otherwise, or without a readable file,
// they log an error and answer false.
namespace DocumentSlots {

// The document as it would be saved now.
FB_SaveData RunningDocument();

bool Store(const std::string& file);
// Plays on with the running document as `merge` changes it from the stored one: castle and town are built anew, and the cloud is told.
bool Restore(const std::string& file, const std::function<void(FB_SaveData& running, FB_SaveData stored)>& merge);

}  // namespace DocumentSlots
