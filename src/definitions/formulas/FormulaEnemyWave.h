#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/math/Vec2.h"

struct EnemySet;
struct ManualSubWaveEnemySet;

// Turns a wave's number into what the wave generator needs: how strong, how many, in which portions and how fast. Waves count from 1.
namespace FormulaEnemyWave {

inline constexpr int CAP_SUB_WAVE = 10;
inline constexpr Vec2 SpawnDelayRange{0.1f, 0.5f};
inline constexpr Vec2 SubWaveSpawnDelay{1, 5};
inline constexpr float MAXPercentAddTime = 20;
inline constexpr float MAXWaveRangeTime = 10000;

// The power of all enemies of the wave together.
int GetMaxPowerInWave_2(int wave);
// The percent that late waves get on top.
float AddPowerWaveRange(int wave);
float ModPowerWave(float pow, int wave);

float GetEnemyLevel(int wave);
float GetPowerUnitByWave(int wave, UnitType unitType);

int GentAmountEnemyInWave(int wave);
int GetAmountSubWave(int wave);
int GetAmountEliteInWave(int wave);
int GetAmountBossInWave(int wave);
// The sub-wave, counted from 1, that brings the bosses.
int GetSubWaveBoss(int totalSubWave);

// Sub-wave k of n gets k / sumTo of the total, with sumTo = 1 + 2 + ... + n, so a wave swells towards its end.
int GetAmountUnitInSubWave(int subWave, int totalUnit, int sumTo);
int GetPowerInSubWave(int subWave, int totalPower, int sumTo);

// These two draw a new delay at every call.
float GetSpawnUnitDelay(int wave);
float GetSubWaveSpawnDelay(int wave, int amount);
Vec2 DynamicSubWaveSpawnDelayAmountUnit(int amount);
float AdditionTimeSubWaveSpawnDelay(int wave, float currentTime);
// What enemies of `power` would need on top in late waves, to make up for coming more slowly. No wave gives it to them.
float AddPowerRelationTimeSubWave(int wave, float power);

std::vector<EnemySet> ManualSubWaveToEnemySets(const ManualSubWaveEnemySet& manual, int currentWave);

}  // namespace FormulaEnemyWave
