#pragma once

#include "battle/damage/DamageData.h"
#include "battle/pools/IPool.h"
#include "definitions/abilities/DataTypeBullet.h"
#include "engine/core/Component.h"

class ParticleDamageBase;
class VFXController;
class VisualParticleController;

// A bullet from the pool: what it carries, and whether it is out. ParticleDamageBase beside it makes it fly.
class CloneDataParticleDamage : public Component, public IPool {
 public:
  bool isUse = false;
  DataTypeBullet dataTypeBullet;
  DamageData damageData;
  Ref<StatsUnitController> target;

  Ref<ParticleDamageBase> particleDamageBase;
  Ref<VisualParticleController> visualParticleController;
  Ref<VFXController> vfxController;

  // Fires it from where it stands. At a dead target it flies to the place of death.
  void Init(const DataTypeBullet& bullet, StatsUnitController* aimedAt, DamageData hit);

  void InitForPool() override;
  void ReturnToPool() override { InitForPool(); }
};
