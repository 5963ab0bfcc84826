#pragma once

#include "battle/units/CloneDataLeaderUnit.h"

struct CastlePlace;

// A leader of either side, without equipment, who walks out when the battle begins. The teams of the arena are heroes only, so only
// developers put one on the field.
class PVPCloneDataLeaderUnit : public CloneDataLeaderUnit {
 public:
  static constexpr float INIT_LEVEL_LEADER = 300;

  void OnStart() override;
};

PVPCloneDataLeaderUnit& DeployLeader(Object& parent, UnitTag side, const DataPlayerLeader& definition, const CastlePlace& place);
