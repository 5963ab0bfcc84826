#pragma once

#include <optional>

#include "battle/damage/DamageData.h"
#include "battle/phases/CheckGamePlayTools.h"
#include "definitions/units/DataSummonedUnit.h"
#include "devtools/simulate/HeroesCollection.h"
#include "engine/data/Actions.h"

// A series of fights in the real battle, with nobody on the castle's hero places but those who are measured, without the bystanders, and
// with abilities cast as soon as they can be. Nothing is saved meanwhile, and afterwards the player is as before.
class SimulateHeroesBase : public Component, public IBattleSimulation {
 public:
  struct EnemySetting {
    // The wave `currentWave` comes, in place of test enemies that stand still.
    bool isGenerateWave = false;
    int currentWave = 1;
    // A group goes on from `wave` until it loses.
    bool isContinueWave = false;
    int wave = 1;
    // Hits are only counted.
    bool isUnlimitHP = true;
    const DataSummonedUnit* dataSummonedUnit = Assets::Load<DataSummonedUnit>("e001");
    float level = 1;
    int amount = 5;
    float spawnFarToCastle = 5;
    Vec2 gap{1, 0.6f};
  };
  struct SystemSetting {
    // Of a fight against test enemies.
    float maxTime = 60;
    bool isFixSeed = false;
    int seed = 1;
  };
  struct HeroesSetting {
    int heroLevel = 1;
    bool isRunHeroTierI = true, isRunHeroTierII = false, isRunHeroTierIII = false;

    std::vector<UnitTier> Tiers() const;
  };

  EnemySetting enemySetting;
  SystemSetting systemSetting;

  // Runs the whole series and writes its files. Leaving a battle by hand ends it early.
  Routine StartSimulate();

  void SpawnUnitTestSimulate() override;
  bool RecordHit(const DamageData& hit) override;
  void EndBattle(bool isWin) override;

  FIELDS(enemySetting.isGenerateWave, enemySetting.currentWave, enemySetting.isUnlimitHP, enemySetting.dataSummonedUnit, enemySetting.level,
         enemySetting.amount, enemySetting.spawnFarToCastle, enemySetting.gap, systemSetting.maxTime, systemSetting.isFixSeed,
         systemSetting.seed);

 protected:
  // Of the running or the last fight.
  std::vector<DamageData> damageList;
  float countingTime = 0;

  // Who else would fight, and stays out of it.
  virtual std::vector<Object*> Bystanders() const;
  // Forgets the last series. False, with an error logged, when the settings make none.
  virtual bool BeginSeries() = 0;
  // Readies the next fight; false when there is none.
  virtual bool InputNextData() = 0;
  // Keeps the figures of the fight that has just ended.
  virtual void SaveOnCSV(bool isWin) = 0;
  virtual void WriteCSV() = 0;

  // From the first place on, in place of all others. Gives those for whom there was room.
  static Heroes Deploy(Heroes heroes, int level);

 private:
  Routine RunFights();
  Routine Fight();
  void SpawnWaveTestSimulate();

  std::optional<bool> isWin_;
  RoutineHandle spawning_;
};
