#pragma once

#include "battle/damage/DamageData.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "definitions/types/TargetSkill.h"

class DataTypeWaveSkillDMG;

// A wave skill that strikes again and again. It waits a whole cooldown before the first time.
class ModuleWaveSkillActive : public ModuleWaveSkillBase {
 public:
  using ModuleWaveSkillBase::ModuleWaveSkillBase;

  void StartSkill() override;
  // Casts if a battle is on, the skill is ready and its last cast is over.
  void DeploySkill() final;
  void UpdateCard() override;

 protected:
  // Restarts the cooldown, at once or when it is over. False if it finds nothing to do and stays ready.
  virtual bool Cast() = 0;
  // Its share of the power of one of the wave's summons.
  float Power() const;
};

// One that hurts the player's side.
class ModuleWaveSkillDMGActive : public ModuleWaveSkillActive {
 public:
  TargetSkill targetSkill{
      {UnitGenre::Normal, UnitGenre::Leader}, {UnitGenre::Normal, UnitGenre::Leader}, {AttackType::Melee, AttackType::Range}};

  ModuleWaveSkillDMGActive(const DataTypeWaveSkillDMG& data, WaveSkillHost host);

  // A fresh one each time, since a unit writes what it lost into the hit that it takes.
  DamageData MyDamageData() const;
  // Of the player's units that it may hit, the one that matters most.
  StatsUnitController* Target() const;

 protected:
  UnitList Targets() const;
  static Vec2 CastleGate();

 private:
  const DataTypeWaveSkillDMG& data_;
};
