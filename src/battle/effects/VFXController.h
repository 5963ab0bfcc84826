#pragma once

#include <string_view>

#include "definitions/types/Effect.h"
#include "engine/core/Component.h"

class ParticleSystem;

// The effect of a pooled bullet. The bullet tells it each stage of its flight, and the effect plays the emitters of that stage.
class VFXController : public Component {
 public:
  void OnDisable() override { ClearParticleObj(); }

  // Gives the effect's object; null when effects are not shown.
  Object* Init(const Effect& bulletVFX);
  void ClearParticleObj();

  void OnBegin() { Play("begin"); }
  void OnMoving();
  void OnGround();
  void OnExplode() { Play("explode"); }
  void OnHit() { Play("hit"); }
  void OnEnd() { Play("end"); }

 private:
  void Play(std::string_view stage);

  Ref<ParticleSystem> current_;
};
