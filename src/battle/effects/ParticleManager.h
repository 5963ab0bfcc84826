#pragma once

#include "definitions/types/Effect.h"
#include "engine/core/Component.h"
#include "engine/draw/Drawable.h"

// The one place where effects are made and released. An effect that does not loop removes itself when it has played.
class ParticleManager : public Component {
 public:
  static inline Ref<ParticleManager> Instance;
  // True when the player has switched effects OFF.
  static inline bool isParticleEffect = false;
  // Just under the fighters on the road.
  static constexpr Sorting kOnTheGround{SortingLayer::Unit, 299};

  void OnCreate() override { Instance = this; }

  // False also in a run that draws no pictures.
  static bool AreEffectsShown();

  // These give null for an empty effect and whenever effects are not shown, so nothing but looks may depend on the answer.
  // With a parent, the effect goes where that goes, fitted to the size of its figure, and stops when the parent is switched off. A figure
  // wears each effect only once: whoever asks for it again shares it, and it ends when all of them have destroyed it.
  static Object* InstantiateParticle(const Effect& effect, Object& parent);
  static Object* InstantiateParticle(const Effect& effect, Vec2 position = {});
  // Lightning that leaps between two places.
  static void ShowArc(const Effect& effect, Vec2 from, Vec2 to);

  // The effect stops at once or after `seconds`; what is in the air fades out. Null is fine.
  static void DestroyParticle(Object* particle);
  static void DestroyParticle(Object* particle, float seconds);
};
