#pragma once

#include "definitions/types/Effect.h"
#include "engine/core/Component.h"

// What a unit's skills show at the caster, at the castle and on the field.
class ActiveSkillVFXControl : public Component {
 public:
  // At the caster when it summons; also the castle's aura.
  Effect prefabSummonObj;
  // Where a summoned unit appears.
  Effect prefabSummonOnCastle;
  // Worn by each unit that this one summons.
  Effect prefabSummonUnitAuraObj;
  // At the caster when it casts a damage skill.
  Effect prefabAuraAttackVFX;

  void OnStart() override;
  // A pooled unit comes back as another.
  void OnDisable() override { Rearm(); }

  void ActivateSummonVFX();
  void ActivateCastleAuraVFX(Vec2 targetPosition);
  void ActivateSummonOnCastleVFX(Vec2 targetPosition);
  void ActivateAuraAttackVFX();
  // False if it should show and cannot.
  bool ActivateTakeDamageVFX(const Effect& takeDamageVFX);

  // Once in each battle.
  void ActiveSkillVFXOnPosition(const Effect& effect, Vec2 targetPosition);

 private:
  void Rearm() { isActivate_ = false; }

  bool isActivate_ = false;
};

// The aura that marks a unit as summoned.
class SummonUnitVFXControl : public Component {
 public:
  void ActivateAura(const Effect& prefabAuraObj);
  // When the unit goes back to its pool.
  void DeActivateAura();

 private:
  Ref<Object> aura_;
};
