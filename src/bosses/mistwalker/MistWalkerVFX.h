#pragma once

#include "bosses/unit/BossEffects.h"

struct MistWalkerEffects;

// The Mist Walker's fog, and the light that gathers wherever his next shot will come from. It also moves the start of his shots there.
// The waits here follow his animations.
class MistWalkerVFX : public BossEffects {
 public:
  explicit MistWalkerVFX(const MistWalkerEffects& effects) : effects_(effects) {}

  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;

  // Each is active from the start of its cast until the shot.
  void SetMistBall();
  void SetReturn(bool active);
  void SetSpellBook(bool active);
  void SetDoubleStrike(bool active);
  void SetSoftPower(bool active);
  void SetFinalChapter(bool active);

  // With the start of the transformation's animation.
  void SetTransform();
  void ClearVFX();

 private:
  void SetHands(bool active, const Effect& effect);
  Routine ChangeFog();

  const MistWalkerEffects& effects_;
  Ref<Object> feet_, heart_, staff_, book_, leftHand_, rightHand_, betweenHands_;
  Ref<Object> muzzle_, shotSource_;
  Ref<Object> fog_, staffGlow_, spell_, leftGlow_, rightGlow_;
};
