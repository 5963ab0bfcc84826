#pragma once

#include "bosses/waveskills/components/WaveSkillBase.h"
#include "definitions/waves/DataTypeWaveSkill.h"

// Each wave skill as a component, and how it differs from what a battle makes of its definition. Those whose StartSkill does nothing are
// ready at once, and have no card until they are asked for one.

using DarkWorldSkill = WaveSkillOf<DataTypeWaveSkillFieldOverTime>;
using ElusiveTrapsSkill = WaveSkillOf<DataTypeWaveSkillTrap>;
using SwordDanceSkill = WaveSkillOf<DataTypeWaveSkillSummon>;
using EnemyBuffSkill = WaveSkillOf<DataTypeWaveSkillBuff>;

// Larger snaps and more of them, also on flyers.
class ColdFeetSkill : public WaveSkillOf<DataTypeWaveSkillColdFeet> {
 public:
  explicit ColdFeetSkill(const Model& model);
  void StartSkill() override {}
  void DeploySkill() override;
};

class PoisonDartSkill : public WaveSkillOf<DataTypeWaveSkillArrowProjectile> {
 public:
  explicit PoisonDartSkill(const Model& model);
  void StartSkill() override {}
};

// With nobody to curse it stays ready.
class BombCurseSkill : public WaveSkillOf<DataTypeWaveSkillBombCurse> {
 public:
  using WaveSkillOf::WaveSkillOf;
  void StartSkill() override {}
  void DeploySkill() override;
};

class DevastatingSkill : public WaveSkillOf<DataTypeWaveSkillDevastating> {
 public:
  using WaveSkillOf::WaveSkillOf;
  void StartSkill() override {}
};

// Sends a boss whenever it is told to.
class KingOfWarSkill : public WaveSkillOf<DataTypeWaveSkillExtraBoss> {
 public:
  using WaveSkillOf::WaveSkillOf;
  void DeploySkill() override;
};

class RevengerSkill : public WaveSkillOf<DataTypeWaveSkillMoreMonster> {
 public:
  explicit RevengerSkill(const Model& model) : WaveSkillOf(model) { settings.percentAdd = 30; }
};

// Only battles drop meteors.
class DeathMeteorSkill : public WaveSkillOf<DataTypeWaveSkillMeteor> {
 public:
  using WaveSkillOf::WaveSkillOf;
  void StartSkill() override {}
  void DeploySkill() override {}
};
