#pragma once

#include <vector>

#include "bosses/unit/BossEffects.h"

struct FireDemonEffects;

// The Fire Demon's flames, which flare up with his skills and burn out when he dies. The waits here follow his animations.
class FireDemonVFX : public BossEffects {
 public:
  explicit FireDemonVFX(const FireDemonEffects& effects) : effects_(effects) {}

  void OnStart() override;

  // The double attack and the charge, from the start of the cast to its last blow.
  void SetWeaponTrail(bool active);
  void SetWeaponTrail2(bool active);
  void SetMeteorCall(bool active);
  // For the rest of his life.
  void SetPowerful();
  void SetGroundSmoke();

  // Ends what belongs to an attack, also what was still to come.
  void ClearTrail();
  void ClearVFX();

 private:
  Routine Charge();
  Routine Rage();
  Routine BurnOut();
  void StokeWeapon(bool isStoked);

  const FireDemonEffects& effects_;
  Ref<Object> feet_, body_, weapon_, head_, chest_;
  Ref<Object> bodyFire_, weaponFire_, weaponTrail_, weaponAura_, chargeWarning_, meteorCall_;
  std::vector<Ref<Object>> smallFires_;
  bool isPowerful_ = false;
};
