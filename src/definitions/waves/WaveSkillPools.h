#pragma once

#include <map>
#include <vector>

#include "definitions/lands/MapZone.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "engine/data/Assets.h"
#include "engine/data/Fields.h"

// The wave skills that battles draw from: one pool for every battle, and one for each zone of the world map.
class WaveSkillPools : public Asset {
 public:
  using Pool = std::vector<const DataTypeWaveSkill*>;

  static constexpr auto path = "_DataScriptable/WaveSkill/WaveSkillPools";

  Pool normalWaveSkills;
  std::map<MapZone, Pool> zoneWaveSkills;

  FIELDS(normalWaveSkills, zoneWaveSkills);
};
