#pragma once

#include <vector>

#include "app/helpers/ExtensionTime.h"
#include "battle/phases/GameState.h"
#include "definitions/abilities/DataTypeBuff.h"

// Call late in every frame; it counts every second one (see DataTypeBuff::Lifetime). `onEnd` gets each buff that has run out, after it has
// left the list.
void CountBuffsDown(std::vector<DataTypeBuff>& buffs, auto onEnd) {
  if (buffs.empty() || ExtensionTime::IsSkipFrame(2) || !GameState::IsPlaying()) return;
  for (size_t i = 0; i < buffs.size();) {
    DataTypeBuff& buff = buffs[i];
    if (buff.duration <= CooldownOrDurationCap) buff.duration -= Time::Delta();
    if (buff.duration > 0) {
      ++i;
      continue;
    }
    const DataTypeBuff ended = std::move(buff);
    buffs.erase(buffs.begin() + static_cast<std::ptrdiff_t>(i));
    onEnd(ended);
  }
}
