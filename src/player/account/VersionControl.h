#pragma once

#include "engine/core/Component.h"
#include "engine/data/Enum.h"
#include "engine/data/Fields.h"

ENUM(BuildFlavour, internalTest, beta, producion);

// assets/BuildSetting.json
struct BuildSettingVersion {
  BuildFlavour Version = BuildFlavour::producion;
  bool IsShowDebug = false;
  std::string StorePage;      // Where an old version sends the player.
  std::string FunctionsHost;  // Of the cloud's web functions. Empty: the local cloud answers them.
  FIELDS(Version, IsShowDebug, StorePage, FunctionsHost);
};

// One build serves testers, the beta and everybody. The flavour keeps their players apart and decides which developer tools show.
class VersionControl : public Component {
 public:
  using Version = BuildFlavour;
  static inline Ref<VersionControl> Instance;

  // Loaded on first use. Without the file the flavour is production. The presets `beta` and `production` fix theirs in the program.
  static BuildSettingVersion& buildSettingVersion();
  static Version version() { return buildSettingVersion().Version; }
  // The collection of the players' documents.
  static std::string DatabasePath();

  void OnCreate() override { Instance = this; }
};
