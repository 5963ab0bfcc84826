#include "definitions/waves/ManualWaveCollector.h"

#include "app/helpers/JDebug.h"

const ManualWavePlayListData* ManualWaveCollector::GetManualWave(int currentWave) const {
  for (const ManualWavePlayListData* manual : manualWavePlayListData) {
    if (!manual || manual->isDisable) continue;
    if (manual->waveIndexOfOverwrite == currentWave || manual->waveIndexOfOverwrite == ManualWavePlayListData::kEveryWave) {
      JDebug::SetMessageColor(fmt::format("{} is Manual Wave", currentWave), JDebug::kMagenta);
      return manual;
    }
  }
  return nullptr;
}
