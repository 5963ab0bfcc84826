#include "collections/towers/ModuleAddSlotTowerSkill.h"

#include <utility>
#include <vector>

#include "app/helpers/Extension.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/abilities/SpecialAbilities.h"

namespace {

// On the unit, because its places outlive the skill that opened them. They are its own: a building's stay open when the unit leaves.
struct LentPlaces : Component {
  std::vector<int> indexSlots;
};

}  // namespace

void ModuleAddSlotTowerSkill::TakeEffect() {
  TowerCollectorControl* row = TowerCollectorControl::Instance;
  if (!row || !GameState::Is(StateGame::PreparePhase) || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  Object& unit = clone().object();
  std::vector<int>& places = (unit.Get<LentPlaces>() ? *unit.Get<LentPlaces>() : unit.Add<LentPlaces>()).indexSlots;
  while (std::ssize(places) < addAmount_) places.push_back(row->AddUnitSlot(SlotType::Extra));
}

void ModuleAddSlotTowerSkill::Withdraw() {
  auto* lent = clone().object().Get<LentPlaces>();
  if (!lent) return;
  for (const int index : std::exchange(lent->indexSlots, {})) TowerCollectorControl::Instance->RemoveUnitSlot(index);
}

std::shared_ptr<ModuleSkillBase> DataAddSlotTowerAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleAddSlotTowerSkill>(*this, clone, sort, addAmount);
}
