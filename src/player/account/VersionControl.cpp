#include "player/account/VersionControl.h"

#include "engine/core/Engine.h"
#include "engine/data/Json.h"

BuildSettingVersion& VersionControl::buildSettingVersion() {
  static std::optional<BuildSettingVersion> setting;
  if (!setting) {
    const std::filesystem::path file = Engine::Options().assetFolder / "BuildSetting.json";
    setting = ReadJsonFile<BuildSettingVersion>(file);
    // A build for players does not let a file that they can edit say what it is.
    if (const std::string_view fixed = KEEPWARD_FLAVOUR; !fixed.empty()) {
      setting->Version = ParseEnum<BuildFlavour>(fixed).value();
      setting->IsShowDebug = false;
    }
    Engine::AtShutdown([] { setting.reset(); });
  }
  return *setting;
}

std::string VersionControl::DatabasePath() {
  if (version() == Version::internalTest) return "users";
  return version() == Version::beta ? "user_beta_test" : "user_production";
}
