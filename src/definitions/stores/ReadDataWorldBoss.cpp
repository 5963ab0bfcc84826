#include "definitions/stores/ReadDataWorldBoss.h"

#include <algorithm>

#include "definitions/bosses/DataWorldBoss.h"

ReadDataWorldBoss::ReadDataWorldBoss() {
  std::ranges::copy(Assets::LoadAll<DataWorldBoss>(path), std::back_inserter(bossUnits));
  std::ranges::stable_sort(bossUnits, {}, &DataWorldBoss::order);
}

std::string ReadDataWorldBoss::GetIdWB(size_t num) const { return GetWB(num) ? GetWB(num)->ID() : ""; }

const DataWorldBoss* ReadDataWorldBoss::Find(std::string_view id) const {
  const auto found = std::ranges::find(bossUnits, id, &DataWorldBoss::ID);
  return found == bossUnits.end() ? nullptr : *found;
}
