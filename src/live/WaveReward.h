#pragma once

#include "engine/core/Component.h"

class DataWorldBoss;

// Pays what a won wave brings on top of its enemies' coins: crystals always, more coins and crystals by chance.
class WaveReward : public Component {
 public:
  static inline Ref<WaveReward> Instance;

  // All in percent: the extras of the wave's coin pool and crystals, and their chances.
  float percentAddCoin = 50;
  float percentAddCrystal = 100;
  float chanceExtraCoin = 20;
  float chanceExtraCrystal = 10;
  // What buffs add to the crystal chances, until the battle ends.
  float crystalDropChance = 0;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  void RewardEndNormalWave(int wave);
  void AddCoin(int waveEnd);
  void AddCrystalEndWave(int waveEnd);
  // What the treasures bring.
  void AddItemWave(int wave);
  // For the ability that finds crystals on its victims.
  void AddCrystalSkill(float chance, int amount);
  // Pays the clear reward of the land that was fought for, and makes it the player's.
  void RewardEndLandWave();
  // Won or lost: pays by the damage done, and counts the battle by the castle's fate.
  void RewardEndWorldBossWave(bool isLose);
  static void AddItemWorldBoss(const DataWorldBoss& boss, float percentDamage);

  void RemoveBuff() { crystalDropChance = 0; }
};
