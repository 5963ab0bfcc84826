#include "battle/effects/NameLabel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "battle/phases/GameState.h"

NameLabel::NameLabel() { style = Theme::kLabel.Sized(24); }

void NameLabel::OnStart() {
  GameState* phases = GameState::Instance;
  if (!phases || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  const auto followPhase = [this] { SetEnabled(GameState::Is(StateGame::PreparePhase)); };
  for (Event<>* change : {&phases->PlayingPhase, &phases->PreparePhase}) change->Add(this, followPhase);
  followPhase();
}
