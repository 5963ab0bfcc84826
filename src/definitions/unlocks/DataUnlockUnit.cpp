#include "definitions/unlocks/DataUnlockUnit.h"

#include "definitions/stores/ReadDataAllBanner.h"
#include "definitions/stores/ReadDataAllFlag.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllTower.h"

namespace {

bool Contains(const std::vector<std::string>& keys, std::string_view key) { return std::ranges::find(keys, key) != keys.end(); }

}  // namespace

std::vector<KeyLockPair> DataUnlockUnit::GetIdUnitLock() {
  std::vector<KeyLockPair> locks;
  const auto add = [&](const auto& store) {
    for (const IUnitLock* lock : store.ArrayData()) {
      if (!lock->LockKey().empty()) locks.push_back({lock->uniqueID(), lock->LockKey(), lock});
    }
  };
  add(ReadDataAllHeroStore::Instance());
  add(ReadDataAllLeaderStore::Instance());
  add(ReadDataAllTowerStore::Instance());
  add(ReadDataAllFlagStore::Instance());
  add(ReadDataAllBannerStore::Instance());
  return locks;
}

DataUnlockUnitCollect::DataUnlockUnitCollect() : DataUnlockUnitCollect(LoadFirst<DataUnlockUnit>(path)) {}

DataUnlockUnitCollect::DataUnlockUnitCollect(const DataUnlockUnit* rules) {
  if (rules) Data = *rules;
  MapUnlockKeys.assign(Data.unlockUnitWorldMaps.rbegin(), Data.unlockUnitWorldMaps.rend());
  for (const UnlockUnitWave& wave : Data.unlockUnitWaves | std::views::reverse) WaveUnlockKeys.push_back(wave.id);

  const auto addOnce = [&](const std::string& key) {
    if (!Contains(Keys, key)) Keys.push_back(key);
  };
  for (const UnlockUnitDetail& detail : Data.unlockUnitDetails | std::views::reverse) addOnce(detail.id);
  std::ranges::for_each(WaveUnlockKeys, addOnce);
  std::ranges::for_each(MapUnlockKeys, addOnce);
}

std::string UnlockUnitExtension::GetDescription(std::string_view key) {
  const DataUnlockUnit& rules = DataUnlockUnitCollect::Instance().Data;
  for (const UnlockUnitDetail& detail : rules.unlockUnitDetails | std::views::reverse) {
    if (detail.id == key) return detail.description;
  }
  for (const UnlockUnitWave& wave : rules.unlockUnitWaves) {
    if (wave.id == key) return fmt::format("Unlocked on Wave {} is Passed", wave.waveUnlock - 1);
  }
  return "None Description";
}

bool UnlockUnitExtension::IsWorldMapUnlock(std::string_view id) { return Contains(DataUnlockUnitCollect::Instance().MapUnlockKeys, id); }

bool UnlockUnitExtension::IsWaveUnlock(std::string_view id) { return Contains(DataUnlockUnitCollect::Instance().WaveUnlockKeys, id); }
