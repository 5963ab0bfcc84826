#pragma once

#include <nlohmann/json_fwd.hpp>

#include "player/document/FB_SaveData.h"

// Makes the document of a new player, and brings older documents up to date. There is no layout number: each upgrade looks for what
// it adds and leaves alone whatever is there.
namespace SaveDataMerge {

// For trying out the upgrades: new players get the old layout.
inline bool isOldVersion = false;

// Also marks this device's player as new in the preferences.
FB_SaveData CleanCloudSaveData();
FB_SaveData InitDataNew0();
FB_SaveData InitDataOld();

// Runs all upgrades and stamps the document with the player's id.
void ConfigForNewVersion(FB_SaveData& save, const std::string& userId);

}  // namespace SaveDataMerge

nlohmann::json EncodeSave(const FB_SaveData& save);
// Throws, naming the field, when a value has the wrong type: half a document must never be played on unasked.
FB_SaveData DecodeSave(const nlohmann::json& stored);
// With a new player's values for those that cannot be read.
FB_SaveData SalvageSave(const nlohmann::json& stored);
