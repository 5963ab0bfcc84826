#pragma once

#include "engine/core/Component.h"

// Something that a skill puts on the field to carry its damage. When its work is done it hides, and its owner may use it again.
class WaveSkillObjPool : public Component {
 public:
  bool IsActive() const { return object().IsActive(); }
  void SetIsActive(bool isActive) { object().SetActive(isActive); }

  virtual void ReturnToPool() { SetIsActive(false); }
};
