#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"
#include "engine/math/Color.h"

class ParticleSystem;

ENUM(NEffectType, SmallExplosion, GroundExplosion, FireLoop);

struct NEffectData {
  static constexpr Color kOwnColor{0, 0, 0, 0};

  NEffectType effectTypeName = NEffectType::SmallExplosion;
  Ref<Object> transform;
  // It stays until somebody destroys it or its parent, and never calls back.
  bool loop = false;
  // Seconds until it is tinted and its life begins to count.
  float delay = 0;
  Color color = kOwnColor;
  std::function<void()> callback;
};

// Spawns three kinds of effect. There is one for all scenes.
class NEffect : public Component {
 public:
  static inline Ref<NEffect> Instance;

  // Paths among the assets.
  std::string SmallExplosion = "effects/framework/small-explosion";
  std::string GroundExplosion = "effects/framework/ground-explosion";
  std::string FireLoop = "effects/framework/fire";

  // Null for a type that is none of the three.
  Object* DeployEffect(const NEffectData& data);

  void OnCreate() override;

 private:
  static Routine Deploy(Ref<ParticleSystem> particles, float life, NEffectData data);
};
