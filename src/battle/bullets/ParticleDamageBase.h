#pragma once

#include "engine/core/Component.h"

class CloneDataParticleDamage;
struct DamageData;

// The life of one shot: flight, impact, perhaps some seconds of burning, and the way back to the pool. The aim is taken once, at the
// start; a single target is hit wherever it has gone meanwhile, an area only where the bullet lands.
class ParticleDamageBase : public Component {
 public:
  // For developers: every blast shows how far it reaches.
  static inline bool isIndicate = false;

  Ref<CloneDataParticleDamage> main;

  void Init();
  // The battle is over: it does no more harm and vanishes.
  void ForceEndBullet();

 private:
  Routine Life();
  Routine Projectile(Vec2 aim, bool isMovingTarget);
  void Impact();
  void CreateIndicate(Vec2 pos) const;
  void Deliver(DamageData& hit, bool toArea);
  Routine RepeatDamageOverTime();
  Routine ReturnToPool(float time);

  RoutineHandle myRoutine_;
  // Units are found by their feet, so a blast is measured from there: else one that bursts on a giant's chest would miss him.
  float heightOnBody_ = 0;
};
