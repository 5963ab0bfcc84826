#pragma once

#include "definitions/types/Effect.h"
#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class BulletPicture;
class VFXController;

// The picture of a pooled bullet, and its spin. It brings its own sprite renderer. Bullets are drawn pointing right.
class VisualParticleController : public Component {
 public:
  void SetVFX(VFXController& vfxController, const Effect& bulletVFX);
  void ClearVFX(VFXController& vfxController);

  // `isFlip` is for a picture that was drawn pointing left.
  void ChangeSprite(Sprite sprite, bool isFlip);
  void ResetSprite();
  // It turns clockwise by a fifth of `speed` degrees a second.
  void SetRotate(bool value, int speed);
  // Keeps the bullet behind the flash of its shot for the first moment of the flight.
  void ChangeOrderLayerSprite();

 private:
  BulletPicture& Picture();

  Ref<BulletPicture> picture_;
};
