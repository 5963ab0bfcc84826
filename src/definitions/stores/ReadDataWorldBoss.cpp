#include "definitions/stores/ReadDataWorldBoss.h"

#include <algorithm>

#include "definitions/bosses/DataWorldBoss.h"
#include "engine/core/Log.h"

ReadDataWorldBoss::ReadDataWorldBoss() {
  for (const DataWorldBoss* boss : Assets::LoadAll<DataWorldBoss>(path)) {
    if (boss->dataSummonedUnit) {
      bossUnits.push_back(boss);
    } else {
      Log::Error("{}.json: dataSummonedUnit: is missing", boss->AssetPath());
    }
  }
  std::ranges::stable_sort(bossUnits, {}, &DataWorldBoss::order);
}

std::string ReadDataWorldBoss::GetIdWB(size_t num) const { return GetWB(num) ? GetWB(num)->ID() : ""; }

const DataWorldBoss* ReadDataWorldBoss::Find(std::string_view id) const {
  const auto found = std::ranges::find(bossUnits, id, &DataWorldBoss::ID);
  return found == bossUnits.end() ? nullptr : *found;
}
