#pragma once

#include <vector>

#include "battle/stats/StatsUnitController.h"
#include "bosses/waveskills/ModuleWaveSkillActive.h"
#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "definitions/waves/DataTypeWaveSkill.h"

// A few cold snaps, one after the other, on units near the castle.
class ModuleColdFeet : public ModuleWaveSkillDMGActive {
 public:
  ModuleColdFeet(const DataTypeWaveSkillColdFeet& data, WaveSkillHost host);

  // Of `count` units, nearest first, the one that stands at that share of the line.
  static int RankAt(float share, int count);

 private:
  bool Cast() override;
  Routine Snaps();
  StatsUnitController* FindUnit() const;

  const DataTypeWaveSkillColdFeet& data_;
};

// A volley that comes down before the castle, a dart for each of the archers' stands and in their pattern.
class ModuleArrowProjectile : public ModuleWaveSkillDMGActive {
 public:
  ModuleArrowProjectile(const DataTypeWaveSkillArrowProjectile& data, WaveSkillHost host)
      : ModuleWaveSkillDMGActive(data, host), data_(data) {}

  // `road` is its least and greatest y, over which the heights of the stands are spread.
  static std::vector<Vec2> EndPoints(const DataTypeWaveSkillArrowProjectile& data, std::vector<Vec2> stands, float castleX, Vec2 road);

 private:
  bool Cast() override;

  const DataTypeWaveSkillArrowProjectile& data_;
};

// Wears down all of the player's summons for as long as the battle lasts. Its cooldown plays no part.
class ModuleFieldOverTime : public ModuleWaveSkillDMGActive {
 public:
  ModuleFieldOverTime(const DataTypeWaveSkillFieldOverTime& data, WaveSkillHost host) : ModuleWaveSkillDMGActive(data, host), data_(data) {}

  void StartSkill() override;
  void UpdateCard() override { ModuleWaveSkillBase::UpdateCard(); }
  void Dismiss() override;

 private:
  bool Cast() override { return false; }
  Routine Burn();
  void LiftGloom();

  const DataTypeWaveSkillFieldOverTime& data_;
  Ref<Object> gloom_;
};

// Lays traps on the castle's end of the road, up to a limit.
class ModuleTrap : public ModuleWaveSkillDMGActive {
 public:
  ModuleTrap(const DataTypeWaveSkillTrap& data, WaveSkillHost host) : ModuleWaveSkillDMGActive(data, host), data_(data) {}

 private:
  bool Cast() override;

  const DataTypeWaveSkillTrap& data_;
};

// A meteor on one of the player's summons, or else somewhere on the road, but never on the castle.
class ModuleMeteor : public ModuleWaveSkillDMGActive {
 public:
  ModuleMeteor(const DataTypeWaveSkillMeteor& data, WaveSkillHost host);

 private:
  bool Cast() override;

  const DataTypeWaveSkillMeteor& data_;
};

// A bomb on one unit. With nobody to curse, the cast is wasted.
class ModuleBombCurse : public ModuleWaveSkillDMGActive {
 public:
  ModuleBombCurse(const DataTypeWaveSkillBombCurse& data, WaveSkillHost host) : ModuleWaveSkillDMGActive(data, host), data_(data) {}

 protected:
  bool Cast() override;
  void Curse(StatsUnitController& target);

 private:
  const DataTypeWaveSkillBombCurse& data_;
};

// Three bombs in a row, on units drawn by lot. It waits until there is somebody to curse.
class ModuleDevastating : public ModuleBombCurse {
 public:
  using ModuleBombCurse::ModuleBombCurse;

 private:
  bool Cast() override;
  Routine Series();
};
