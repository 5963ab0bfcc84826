#include "pvp/battle/PVPManaController.h"

#include "app/helpers/ExtensionTime.h"
#include "app/widgets/UISliderBase.h"
#include "battle/phases/GameState.h"

void PVPManaController::Init() {
  sinceRefill_ = 0;
  for (const UnitTag side : kBothSides) {
    mana[side] = MANA_START;
    sliders[side]->Init(MANA_START);
  }
}

// Only every second frame counts, so a refill takes two seconds.
void PVPManaController::OnLateUpdate() {
  if (ExtensionTime::IsSkipFrame(2) || !GameState::IsPlaying()) return;
  sinceRefill_ += Time::Delta();
  if (sinceRefill_ < 1) return;
  sinceRefill_ = 0;
  for (const UnitTag side : kBothSides) {
    Gain(side, MANA_REGEN);
    sliders[side]->UpdateValue(mana[side]);
  }
}

bool PVPManaController::IsPayMana(UnitTag side, int cost) {
  if (!IsManaEnough(side, cost)) return false;
  mana[side] -= cost;
  sliders[side]->UpdateValue(mana[side]);
  return true;
}
