#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class UIConfirmPanel;

// The versions that the cloud lets play, read once a run. Until they are known every version passes.
class ModuleGameVersionCheck : public Tracked {
 public:
  ModuleGameVersionCheck();

  bool isReadyCheck() const { return !allowed_.empty(); }
  bool IsCurrenVersion() const;

 private:
  std::vector<std::string> allowed_;  // The release first.
};

// Sends the player of an old version to the store, with a notice that cannot be dismissed.
class GameVersion : public Component {
 public:
  bool isForceOldVersion = false;

  void GameVersionCheck();
  static void DemandUpdate(UIConfirmPanel& dialog);
  static void GameIsOldVersion();

  void OnStart() override;

  FIELDS(isForceOldVersion);
  ACTIONS(GameVersionCheck);
};
