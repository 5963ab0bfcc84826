#include "player/saving/SimulateCustomSave.h"

#include "battle/waves/T_WaveControl.h"
#include "player/document/SaveData.h"

void SimulateCustomSave::TakeWave() const {
  if (!isActivate) return;
  T_WaveControl::instance->waveGenerate = SaveData::Wave.Get();
  Log::Info("{} is at wave {}", saveSlot, T_WaveControl::instance->waveGenerate);
}
