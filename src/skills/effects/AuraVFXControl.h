#pragma once

#include <vector>

#include "definitions/types/Effect.h"
#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// The aura of a unit that casts or receives a buff.
class AuraVFXControl : public Component {
 public:
  Effect prefabAuraObj;
  Effect prefabSummonBuffUnitVFX;

  void OnDisable() override { DeActivateAura(); }

  // Timed auras may overlap; one for kWholeBattle keeps all others away.
  void ActivateAura(float duration) { Activate(prefabAuraObj, duration); }
  void ActivateSummonBuffUnitVFX(float duration) { Activate(prefabSummonBuffUnitVFX, duration); }
  // Shows on the castle rather than on the unit.
  void ActivateCastleHealAura(Vec2 gate, UnitTag side);
  void DeActivateAura();

 private:
  bool Register(const Effect& effect);
  void Activate(const Effect& effect, float duration);

  std::vector<Ref<Object>> auras_;
  bool isActivate_ = false;
};

// Knows who wears an aura, so that none outlasts the battle.
class AuraControlMaster : public Component {
 public:
  static inline Ref<AuraControlMaster> Instance;

  std::vector<Ref<AuraVFXControl>> auraControlList;

  void OnCreate() override { Instance = this; }
  void AddAuraControl(AuraVFXControl& control) { auraControlList.emplace_back(&control); }
  // When the end phase begins.
  void ClearAura();
};
