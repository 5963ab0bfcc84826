#include "definitions/waves/WavePlayListData.h"

#include "app/helpers/JMath.h"

int WavePlayListDataType::SumPowerStats() const {
  float power = 0;
  for (const SubWaveEnemySet& subWave : subWaveEnemySet) power += subWave.GetPowerStats();
  return JMath::JRoundToInt(power);
}

int WavePlayListDataType::SumAmount() const {
  int amount = 0;
  for (const SubWaveEnemySet& subWave : subWaveEnemySet) {
    for (const EnemySet& set : subWave.enemies) amount += set.amountPerRound;
  }
  return amount;
}
