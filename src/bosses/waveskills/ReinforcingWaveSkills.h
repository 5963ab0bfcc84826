#pragma once

#include "bosses/waveskills/ModuleWaveSkillActive.h"
#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "definitions/waves/EnemySet.h"
#include "town/buffs/ModulePermanentBuff.h"

// Calls a few more enemies of one kind, again and again. The first to come carry a hundredth of what the wave pays; the others carry
// nothing, or it would pay to let them come.
class ModuleSummon : public ModuleWaveSkillActive {
 public:
  ModuleSummon(const DataTypeWaveSkillSummon& data, WaveSkillHost host) : ModuleWaveSkillActive(data, host), data_(data) {}

 private:
  bool Cast() override;
  Routine Call();

  const DataTypeWaveSkillSummon& data_;
  bool havePaidOnesCome_ = false;
};

// Sends a second boss, once, when most of the wave has set out.
class ModuleDoubleBoss : public ModuleWaveSkillBase {
 public:
  ModuleDoubleBoss(const DataTypeWaveSkillExtraBoss& data, WaveSkillHost host) : ModuleWaveSkillBase(data, host), data_(data) {}

  void DeploySkill() override;
  // As strong as the wave's own boss, and of another kind if there is one.
  void SendBoss();

 private:
  const DataTypeWaveSkillExtraBoss& data_;
  bool isDeploy_ = false;
};

// More of the wave's ordinary enemies, one a second from the start.
class ModuleExtraMonster : public ModuleWaveSkillBase {
 public:
  ModuleExtraMonster(const DataTypeWaveSkillMoreMonster& data, WaveSkillHost host) : ModuleWaveSkillBase(data, host), data_(data) {}

  void StartSkill() override;
  void DeploySkill() override;

 private:
  Routine Send(EnemySet enemy, int amount);

  const DataTypeWaveSkillMoreMonster& data_;
  bool isDeploy_ = false;
};

// Strengthens the enemies until the battle ends.
class ModuleWaveSkillBuff : public ModuleWaveSkillBase {
 public:
  ModuleWaveSkillBuff(const DataTypeWaveSkillBuff& data, WaveSkillHost host)
      : ModuleWaveSkillBase(data, host), buff_(host.Controller, *data.buff, ModifyBy::PermanentBuff) {}

  void Register() override;
  void StartSkill() override;
  void DeploySkill() override;
  void Dismiss() override;

 private:
  void OnEndPhase();

  ModulePermanentBuff buff_;
  bool isActive_ = false;
};
