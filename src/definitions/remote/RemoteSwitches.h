#pragma once

#include <set>

#include "definitions/remote/ABTestBase.h"
#include "definitions/types/Enums.h"

// The wave from which an advert pays for auto battle.
class RemoteUnlockAutoBattleFree : public ABTestBase {
 public:
  static inline Ref<RemoteUnlockAutoBattleFree> Instance;

  int waveUnlock = RemoteConfigKey::UNLOCK_FREE_AUTO_BATTLE_DEFAULT;

  void OnCreate() override { Instance = this; }

 protected:
  bool Execute(const RemoteTexts& values) override;
};

// Which of the first tutorial steps may be skipped.
class RemoteNavSkipBtn : public ABTestBase {
 public:
  static inline Ref<RemoteNavSkipBtn> Instance;

  void OnCreate() override { Instance = this; }
  bool GetSkipBtn(PhaseNavigator phase) const { return !unskippable_.contains(phase); }

 protected:
  bool Execute(const RemoteTexts& values) override;

 private:
  std::set<PhaseNavigator> unskippable_;
};
