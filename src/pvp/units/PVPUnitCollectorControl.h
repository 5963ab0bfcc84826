#pragma once

#include "collections/castle/CastleLayout.h"
#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "pvp/records/PVPDataTeamComp.h"

// Puts the player's attack and the rival's defence on their castles. All stand at the same level, so only the choice of heroes counts.
class PVPUnitCollectorControl : public Component {
 public:
  static constexpr float INIT_LEVEL_HERO = 1000;
  static constexpr float INIT_LEVEL_CASTLE = 5;

  void OnStart() override;

 private:
  void SetTeam(UnitTag side, const PVPDataTeamComp& team);
  void DeployHero(UnitTag side, const DataPlayerHero& definition, const CastlePlace& place);
};
