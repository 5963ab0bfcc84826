#pragma once

#include <array>

#include "bosses/skills/ModuleBossSkillBase.h"
#include "skills/abilities/ModuleDamageSkill.h"

class DeathMeteorAbility;
class DoubleATKAbility;

// A boss's blow or shot: one for each beat.
class ModuleBossDamageSkill : public ModuleDamageSkill, protected ModuleBossSkillBase {
 public:
  ModuleBossDamageSkill(const DataBossAbility& ability, IClone& clone, int sort, int beats = 1);

  void CastingSkill(bool /*isManualActiveSkill*/) override { BeginCast(); }
  bool IsReady() override { return true; }

 protected:
  void Beat(int /*beat*/) override { SkillExecute(); }
  void CreateParticleDamage(DamageData hit) override;
  // Where a giant's weapon comes down, with the bullet's effect and sound.
  void ShowBlow() const;

 private:
  // A boss is heard when it begins, as a warning.
  void PlayAbilitySound() const override {}
};

class ModuleDoubleATK : public ModuleBossDamageSkill {
 public:
  ModuleDoubleATK(const DoubleATKAbility& ability, IClone& clone, int sort);

  // Ends its cast, also between the two hits.
  void SkillCancel() override { CallbackController(); }

 private:
  void Beat(int beat) override;
  void CreateParticleDamage(DamageData hit) override;

  std::array<float, 2> percentHits_;
  size_t currentHit_ = 0;
};

class ModuleChargeImpact : public ModuleBossDamageSkill {
 public:
  using ModuleBossDamageSkill::ModuleBossDamageSkill;

 private:
  void CreateParticleDamage(DamageData hit) override;
};

// The first and the last beat bring one meteor, and those between two.
class ModuleDeathMeteor : public ModuleBossDamageSkill {
 public:
  static constexpr float kMeteorRadius = 1.5f;

  ModuleDeathMeteor(const DeathMeteorAbility& ability, IClone& clone, int sort);

 private:
  TrackEntryPtr AnimationExecute() override;
  void Beat(int beat) override;
  void AfterLastBeat() override;
  void DropMeteor() const;

  const DeathMeteorAbility& meteors_;
};
