#include "player/units/WaveUnlockUnit.h"

#include <ranges>

#include "app/Upstairs.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "player/saving/SaveDataController.h"
#include "player/units/PlayerUnlockUnit.h"

void WaveUnlockUnit::OnPreparePhase() {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document || !PlayerUnlockUnit::Instance) return;
  for (const UnlockUnitWave& rule : DataUnlockUnitCollect::Instance().Data.unlockUnitWaves | std::views::reverse) {
    if (document->Wave >= rule.waveUnlock - 1) PlayerUnlockUnit::Instance->UnlockUnit(rule.id);
  }
  Upstairs::WaveUnlocksChecked();
}
