/*
 * Puts a leader's body on its post by instantiating the shared prefab under the slot, and reports
 * the body to the player's side of the battle when it goes.
 */
#include "collections/leaders/UILeaderSlot.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/units/CloneDataLeaderUnit.h"
#include "definitions/stores/ReadDataAllLeader.h"

CloneBase& UILeaderSlot::CreateClone(const DataUnitTier& unit) {
  const auto& definition = dynamic_cast<const DataPlayerLeader&>(unit);
  CloneDataLeaderUnit& leader = Instantiate(ReadDataAllLeader::Instance->basePrefab, object());
  leader.dataPlayerLeader = &definition;
  return leader;
}

// In a battle it also counts among the walkers of its side.
void UILeaderSlot::Unregister(CloneBase& clone) {
  // While there is no CollectDataAllUnit, there is no side to tell.
  if (CollectDataAllUnit::Instance) CollectDataAllUnit::Instance->playerSide->AddUnitSummonDie(*clone.StatsUnitController());
}
