#include "collections/towers/ModuleAddSlotTowerSkill.h"

#include "app/helpers/Extension.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/abilities/SpecialAbilities.h"

namespace {

// On the unit, because its places outlive the skill that opened them.
struct LentPlaces : Component {
  int amount = 0;
};

}  // namespace

void ModuleAddSlotTowerSkill::TakeEffect() {
  TowerCollectorControl* row = TowerCollectorControl::Instance;
  if (!row || !GameState::Is(StateGame::PreparePhase) || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  Object& unit = clone().object();
  int& lent = (unit.Get<LentPlaces>() ? *unit.Get<LentPlaces>() : unit.Add<LentPlaces>()).amount;
  while (lent < addAmount_ && row->AddUnitSlot(SlotType::Extra) >= 0) ++lent;
}

void ModuleAddSlotTowerSkill::Withdraw() {
  auto* lent = clone().object().Get<LentPlaces>();
  for (; lent && lent->amount > 0; --lent->amount) TowerCollectorControl::Instance->RemoveUnitSlot(SlotType::Extra);
}

std::shared_ptr<ModuleSkillBase> DataAddSlotTowerAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleAddSlotTowerSkill>(*this, clone, sort, addAmount);
}
