#pragma once

#include <vector>

#include "battle/damage/DamageData.h"
#include "battle/phases/GameStateActionCall.h"
#include "battle/stats/StatOption.h"
#include "definitions/units/DatatypeUnit.h"

class IClone;
class ITakeDamaged;
class ProcReceiver;
class UnitBuffReceiver;

// A fighter's side and numbers, and the handle by which the battle knows it: targets, attackers and the entries of the registry are all
// of this class. What lasts (level, items, banners) is summed once in Init; buffs and status effects are added at every question.
class StatsUnitController : public GameStateActionCall {
 public:
  UnitTag unitTag = UnitTag::None;
  DatatypeUnit dataUnit;
  bool isDie = false;
  Ref<IClone> clone;
  Ref<Object> positionSpawnBullet;
  std::vector<StatOption> stats;
  float levelUnit = 1;
  float powerUnit = 0;
  // Where it died: bullets that were meant for it still fly there.
  Vec2 lastPostDie;

  // Whenever the unit is set up or something lasting has changed.
  virtual void Init();
  virtual void SetBaseStats();

  // `outsource` is the asker's own share, such as a skill's range or cost.
  virtual float GetStatOnBattle(ModifyStatsType type, Stats2Chanel outsource = {}) const;
  // Where to aim, for an attacker at height `y` who stands that way.
  virtual Vec2 GetTransformPos(float y, UnitStand unitStand) const;
  virtual bool IsUnitDie() const { return isDie || !object().IsActiveInHierarchy(); }
  // It has just changed sides.
  virtual void ExecuteCharm() {}

  Vec2 Position() const { return object().Position(); }
  UnitBuffReceiver* unitBuffReceiver() const;
  // Both are null for those who stand on the castle.
  ProcReceiver* procReceiver() const;
  ITakeDamaged* takeDamaged() const;

 protected:
  // Reads level and power from the level component.
  void TakeLevel(UnitType powerKind);
};
