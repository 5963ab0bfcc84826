#include "pvp/units/PVPCloneDataLeaderUnit.h"

#include "battle/phases/GameState.h"
#include "battle/units/UnitTemplates.h"
#include "collections/castle/CastleLayout.h"
#include "definitions/units/DataPlayerLeader.h"
#include "pvp/battle/PVPField.h"

namespace {

PVPCloneDataLeaderUnit& AddPVPLeader(Object& parent, UnitTag side) {
  const BuildScope building;
  auto& leader = parent.AddChild<PVPCloneDataLeaderUnit>("Leader");
  leader.side = side;
  AddLeaderParts(leader);
  return leader;
}

}  // namespace

void PVPCloneDataLeaderUnit::OnStart() {
  CloneDataLeaderUnit::OnStart();
  GameState::Instance->PlayingPhase.Add(this, [this] { OnPlayingPhase(); });
}

PVPCloneDataLeaderUnit& DeployLeader(Object& parent, UnitTag side, const DataPlayerLeader& definition, const CastlePlace& place) {
  PVPCloneDataLeaderUnit& leader = AddPVPLeader(parent, side);
  leader.object().name = fmt::format("{}_{}", definition.unitName, side);
  leader.object().SetPosition(PVPField::PlaceOf(side, place.Feet()));
  leader.dataPlayerLeader = &definition;
  leader.Init(PVPCloneDataLeaderUnit::INIT_LEVEL_LEADER);
  return leader;
}
