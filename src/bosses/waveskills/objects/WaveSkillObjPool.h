#pragma once

#include "engine/core/Component.h"

class DataBullet;
class VFXController;
class VisualParticleController;

// Something that a skill puts on the field to carry its damage. When its work is done it hides, and its owner may use it again. One that
// has not struck when the battle ends hurts nobody.
class WaveSkillObjPool : public Component {
 public:
  bool IsActive() const { return object().IsActive(); }
  virtual void ReturnToPool();

  void OnCreate() override;

 protected:
  // The bullet gives its picture, its effect and its start and hit sounds.
  explicit WaveSkillObjPool(const DataBullet& look) : look_(look) {}

  // The looks and sounds of its two moments.
  void Appear();
  void Strike();

  const DataBullet& look_;

 private:
  Ref<VFXController> effect_;
  Ref<VisualParticleController> picture_;
};
