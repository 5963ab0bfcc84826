/*
 * Keeps the running system buffs, one for each id, and lets each end by undoing it.
 */
#include "skills/buffs/SystemRecieveBuff.h"

#include <algorithm>

#include "skills/buffs/BuffCountdown.h"
#include "skills/buffs/BuffSystemsOparate.h"

void SystemRecieveBuff::OnStart() {
  if (GameState::Instance) GameState::Instance->EndPhase.Add(this, &SystemRecieveBuff::Forget);
}

void SystemRecieveBuff::OnLateUpdate() {
  CountBuffsDown(skillCastBuffs_, [](const DataTypeBuff& buff) { BuffSystemsOparate::UnExecuteBuff(buff, false); });
}

void SystemRecieveBuff::AddSkillCastBuff(const DataTypeBuff& data) {
  if (const auto held = std::ranges::find(skillCastBuffs_, data.UID, &DataTypeBuff::UID); held != skillCastBuffs_.end()) {
    // An equal score still replaces, which renews the duration.
    if (data.Score() < held->Score()) return;
    // Undone first: a 20 replaced by a 30 must leave 30, not 50.
    BuffSystemsOparate::UnExecuteBuff(*held, false);
    skillCastBuffs_.erase(held);
  }
  skillCastBuffs_.push_back(data);
  BuffSystemsOparate::ExecuteBuff(data, false);
}
