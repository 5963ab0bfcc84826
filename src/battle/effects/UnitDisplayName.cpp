#include "battle/effects/UnitDisplayName.h"

#include "app/helpers/Extension.h"
#include "battle/effects/NameLabel.h"
#include "battle/effects/UICooldownBarUnit.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"

void UnitDisplayName::OnStart() {
  const IClone& clone = *object().Get<IClone>();
  const bool isDuel = Extension::IsCurrentBattleMode(BattleMode::PVPMode);
  label_ = &object().AddChild<NameLabel>("Name");
  label_->Init(isDuel && clone.GetUnitType() == UnitType::Hero ? "PVP_Hero" : clone.datatypeUnit.unitName);
  object().Get<UICooldownBarUnit>()->SetPositionName(label_->object());
  if (isDuel || !GameState::Instance) return;

  const auto followPhase = [this] { label_->SetEnabled(GameState::Is(StateGame::PreparePhase)); };
  for (Event<>* change : {&GameState::Instance->PlayingPhase, &GameState::Instance->PreparePhase}) change->Add(this, followPhase);
  followPhase();
}
