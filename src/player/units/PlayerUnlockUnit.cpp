#include "player/units/PlayerUnlockUnit.h"

#include <algorithm>

#include "app/debug/Tester.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "player/saving/SaveDataController.h"

namespace {

bool HasKey(std::string_view key) {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  return document && std::ranges::find(document->UnlockUnit, key) != document->UnlockUnit.end();
}

// Tells whether the key is new.
bool AddKey(const std::string& key) {
  FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document || HasKey(key)) return false;
  document->UnlockUnit.push_back(key);
  return true;
}

}  // namespace

void PlayerUnlockUnit::UnlockUnit(const std::string& key) {
  if (AddKey(key)) Unlocked.Raise(GetTextUnlock(key));
}

void PlayerUnlockUnit::UnlockUnits(std::span<const std::string> keys) { std::ranges::for_each(keys, AddKey); }

void PlayerUnlockUnit::TestUnlockAll() { UnlockUnits(DataUnlockUnitCollect::Instance().Keys); }

bool PlayerUnlockUnit::IsUnlockLock(const IUnitLock& unitLock) const {
  return unitLock.LockKey().empty() || HasKey(unitLock.LockKey()) || (Tester::Instance && Tester::Instance->isUnlockAllUnit);
}

std::string PlayerUnlockUnit::GetTextUnlock(std::string_view key) const {
  for (const KeyLockPair& lock : DataUnlockUnit::GetIdUnitLock()) {
    const auto* form = dynamic_cast<const DataUnitTier*>(lock.identity);
    if (lock.idKey == key && (!form || form->unitTier == UnitTier::I)) return "Unlock " + lock.identity->nameObject();
  }
  return {};
}
