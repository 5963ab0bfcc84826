/*
 * Adds up the power of the hero, leader, tower and town archer rows.
 */
#include "battle/phases/BattleModeSetting.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "engine/math/Numbers.h"

int BattleModeSetting::SumPlayerPower() {
  // A row that does not exist counts as 0. The wide return type makes the sum 64-bit, so two rows
  // of 2,000,000,000 cannot overflow before Saturate.
  const auto power = [](const auto& row) -> int64_t { return row ? row->GetTotalPower() : 0; };
  return Saturate<int>(power(HeroCollectorControl::Instance) + power(LeaderCollectorControl::Instance) +
                       power(TowerCollectorControl::Instance) + power(TownArchersCollectorControl::Instance));
}
