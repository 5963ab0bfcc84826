/*
 * Keeps the stop on all skills and its remaining time in step, so that lifting the stop also
 * clears the time.
 */
#include "skills/casting/ISkillControl.h"

#include <algorithm>

#include "definitions/abilities/DataTypeBuff.h"

void ISkillStopControl::StopAllSkillTime(float duration) {
  if (duration < 0) {
    stopSkillTime = kWholeBattle;
  } else if (duration > 0 && stopSkillTime > 0) {
    // A new stop adds half its length, but lasts at least its own: 4 left plus 6 gives 7, 1 left
    // gives 6.
    stopSkillTime = std::max(stopSkillTime + duration / 2, duration);
  } else {
    stopSkillTime = duration;
  }
  isStopAllSkill = duration != 0;
}

void ISkillStopControl::IsStopAllSkill(bool isStop) {
  isStopAllSkill = isStop && stopSkillTime != 0;
  if (!isStopAllSkill) stopSkillTime = 0;
}

void ISkillStopControl::CountStopTimeDown(float seconds) {
  if (!isStopAllSkill) return;
  if (stopSkillTime > 0) {
    stopSkillTime -= seconds;
  } else {
    IsStopAllSkill(false);
  }
}
