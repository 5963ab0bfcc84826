#include "definitions/waves/EnemySet.h"

#include "definitions/units/DataSummonedUnit.h"

float SubWaveEnemySet::GetPowerStats() const {
  float power = 0;
  for (const EnemySet& set : enemies) {
    if (set.enemy) power += set.power * set.enemy->GetMultPowerOnUnit() * static_cast<float>(set.amountPerRound);
  }
  return power;
}
