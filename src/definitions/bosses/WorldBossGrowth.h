#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Fields.h"

// How a world boss grows with every defeat. Its round is the number of times that the player has beaten it; each round counts as a wave
// of the normal game, from which follow the boss's power and what it pays.
struct WorldBossGrowth {
  int baseWavePower = 0;
  // In waves, despite its name.
  float percentPowerPerRound = 0;
  int waveUnlock = 0;
  // The player's power that usually wins the first round.
  int powerToWin = 0;
  // What a player is told who is not there yet.
  std::string _description;

  bool IsUnlock(int savedWave) const { return savedWave >= waveUnlock; }

  int GetWaveWorldBoss(int round) const;
  // What the boss of this round is spawned with.
  int64_t PowerWBOnRound(int round) const;
  // What the screens show, on the scale of the player's own power: whoever has as much usually wins this round.
  int64_t GetPowerWorldBoss(int round) const;

  static int GetMaxPowerInWave_2(int wave);
  int64_t PowerWorldBoss(int round) const;

  FIELDS(baseWavePower, percentPowerPerRound, waveUnlock, powerToWin, _description);
};
