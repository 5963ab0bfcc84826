#include "battle/effects/EffectServices.h"

#include "battle/effects/Crowd.h"
#include "battle/effects/DamageIndicator.h"
#include "battle/effects/ParticleManager.h"
#include "engine/draw/Sprite.h"
#include "skills/effects/AuraVFXControl.h"

void AddEffectServices(Object& parent) {
  Object& effects = parent.AddChild("Effects");
  effects.Add<ParticleManager>();
  effects.Add<AuraControlMaster>();
  effects.Add<Crowd>();
  effects.Add<DamageIndicator>();
  Sprite::Preload("effects/");
  Sprite::Preload("figures/");
}
