#include "collections/towers/ModuleAddSlotTowerSkill.h"

#include "app/helpers/Extension.h"
#include "battle/phases/GameState.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/abilities/SpecialAbilities.h"

void ModuleAddSlotTowerSkill::TakeEffect() {
  TowerCollectorControl* row = TowerCollectorControl::Instance;
  if (!row || !GameState::Is(StateGame::PreparePhase) || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  for (int i = 0; i < addAmount_; ++i) {
    const std::optional<int> open = row->IsSlotOpening(SlotType::Extra, i);
    indexSlots_.push_back(open ? *open : row->AddUnitSlot(SlotType::Extra));
  }
}

void ModuleAddSlotTowerSkill::Withdraw() {
  for (const int index : std::exchange(indexSlots_, {})) TowerCollectorControl::Instance->RemoveUnitSlot(index);
}

std::shared_ptr<ModuleSkillBase> DataAddSlotTowerAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleAddSlotTowerSkill>(*this, clone, sort, addAmount);
}
