#pragma once

#include "definitions/bosses/DataWorldBoss.h"

// The heat round the Fire Demon.
struct FlameAura {
  // Of a victim's present health.
  float percentDamage = 0;
  float range = 0;
  // Seconds between two burns.
  float rateTime = 1;
  Effect burnVFX;

  FIELDS(percentDamage, range, rateTime, burnVFX);
};

struct FireDemonEffects {
  // Always.
  Effect bodyFire, legFire, weaponFire;
  // Once he rages.
  Effect powerfulBodyFire, eyeFire, chestFire, weaponFireExtra, roar;
  // Of the double attack.
  Effect weaponTrail;
  // Of the charge.
  Effect weaponTrail2, weaponAura, chargeWarning;
  Effect meteorCall, groundSmoke, dead;
  Sound landingSound;

  FIELDS(bodyFire, legFire, weaponFire, powerfulBodyFire, eyeFire, chestFire, weaponFireExtra, roar, weaponTrail, weaponTrail2, weaponAura,
         chargeWarning, meteorCall, groundSmoke, dead, landingSound);
};

// Of its patterns only the triggers count: those by health make him rage, and those by time bring the meteors.
class DataFireDemon : public DataWorldBoss {
 public:
  const DataBossAbility* NormalATK = nullptr;
  const DataBossAbility* DoubleATK = nullptr;
  const DataBossAbility* ImpactATK = nullptr;
  const DataBossAbility* DeathMeteor = nullptr;
  const DataBossAbility* Powerful = nullptr;
  FlameAura aura;
  FireDemonEffects effects;

  CloneDataBossUnit& Build(Object& parent) const override;

  FIELDS_AFTER(DataWorldBoss, NormalATK, DoubleATK, ImpactATK, DeathMeteor, Powerful, aura, effects);
};
