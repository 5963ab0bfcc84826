#pragma once

#include <span>
#include <string>
#include <string_view>

#include "definitions/types/Identity.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"

// The keys that the player has earned. A hero, leader, tower, flag or banner with a lock key can be bought once its key is among them.
// They are read from the document and written into it directly, and never taken away.
class PlayerUnlockUnit : public Component {
 public:
  static inline Ref<PlayerUnlockUnit> Instance;

  Event<const std::string&> Unlocked;  // with the text that tells the player

  void OnCreate() override { Instance = this; }

  // Tells the player what a new key opens.
  void UnlockUnit(const std::string& key);
  // Without a word.
  void UnlockUnits(std::span<const std::string> keys);
  // For developers.
  void TestUnlockAll();

  bool IsUnlockLock(const IUnitLock& unitLock) const;
  // "Unlock " and the name of what the key opens; empty when nothing that is sold carries it.
  std::string GetTextUnlock(std::string_view key) const;

  ACTIONS(TestUnlockAll);
};
