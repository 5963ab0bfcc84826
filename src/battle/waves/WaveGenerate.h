#pragma once

#include "definitions/types/Enums.h"
#include "definitions/waves/DataEnemyType.h"
#include "definitions/waves/WavePlayListData.h"
#include "engine/core/Component.h"

class DataSpecialEnemies;
class ManualWaveCollector;
class ManualWavePlayListData;

// All that decides what a wave is made of. The formulas fill it in for a numbered wave; other battles bring their own.
struct WaveRecipe {
  int wave = 1;
  // Enemies that appear from this wave on, or earlier, are candidates.
  int enemyUnlock = 1;
  int totalPower = 0;
  int subWaves = 1;
  // Elites take ordinary places; the bosses come on top.
  int places = 0;
  int elites = 0;
  int bosses = 0;
  CustomMixedType normalMix;
  CustomMixedType eliteMix;
  CustomMixedType bossMix;
  const ManualWavePlayListData* manualWave = nullptr;
  int coinPool = 0;
  int expPool = 0;
};

// Makes the play list of a battle: sub-waves that swell towards the end, each a few kinds of enemy with their strength and their pay.
class WaveGenerate : public Component {
 public:
  static inline Ref<WaveGenerate> Instance;

  void OnCreate() override;

  WaveRecipe RecipeOf(int wave) const;
  WavePlayListDataType GetMonsterWave(int wave, BattleMode battleMode) const { return GetMonsterWave(RecipeOf(wave), battleMode); }
  WavePlayListDataType GetMonsterWave(const WaveRecipe& recipe, BattleMode battleMode) const;

  // Spreads the pools over the units by their power. Each unit's share is rounded up.
  static void EditCurrency(WavePlayListDataType& list, int coinPool, int expPool);

 private:
  const ManualWaveCollector* _manualWaveCollector = nullptr;
  const DataSpecialEnemies* _dataSpecialEnemies = nullptr;
};
