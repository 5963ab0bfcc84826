#pragma once

#include "battle/pools/IPool.h"
#include "battle/units/CloneBase.h"

class DataSummonedUnit;
class StatsUnitSummonController;
class SummonUnitBase;
struct EnemySet;

// A body from the pool, which becomes a wave enemy or a summoned unit for one life. Take a free one, put it where it is to appear, and
// call one of the two set-ups.
class CloneDataSummonedUnit : public CloneDamagedAble, public IPool {
 public:
  // Null once it is on its way back to the pool.
  const DataSummonedUnit* dataSummonedUnit = nullptr;
  bool isHandedOut = false;
  // The pool's pending reset.
  RoutineHandle myRoutine;

  void InitEnemy(const EnemySet& enemySet);
  // `record` holds the damage and health that the caller gives it. It lives until it is killed or the battle ends.
  void InitSummonedPlayer(const DataSummonedUnit& container, const DataTypeSummonUnit& record, ::UnitTag unitTag);

  void InitForPool() override;
  void ReturnToPool() override;
  // Hands a dead unit back to the pool; a living one stays.
  void ResetClone();

  StatsUnitSummonController& summonStats() const;
  SummonUnitBase& summonUnitBase() const;

  UnitType GetUnitType() const override { return UnitType::Summon; }
  void Init(float /*level*/) override {}
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;
  void InitUpgradeLevelUnit(float value, bool isOverride = false) override;

 private:
  void TakeForm(const DataSummonedUnit& definition, const DataTypeSummonUnit& record, ::UnitTag unitTag, float strength);
  void EnterField(int coin, float experience);
  // Ends its effects and skills, once.
  void Release();
};
