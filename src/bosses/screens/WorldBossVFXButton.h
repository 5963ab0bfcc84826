#pragma once

#include "engine/core/Component.h"

class DataWorldBoss;
class Image;

// On the tile that leads to the world bosses: the latest one looks out of it, and while no window is open also its flames or its mist.
class WorldBossVFXButton : public Component {
 public:
  static inline Ref<WorldBossVFXButton> Instance;

  Ref<Image> headIcon;
  Ref<Object> effectPlace;

  void OnCreate() override { Instance = this; }
  void OnEnable() override { CallDisplayVFX(); }
  void OnLateUpdate() override;

  // Both take effect at the end of the frame, when it is known whether another window has taken the place of a closed one.
  void CallDisplayVFX() { Want(true); }
  void CallDisableVFX() { Want(false); }

 private:
  void Want(bool isShown);

  bool isDisplayVfx_ = false;
  bool isDue_ = false;
};

WorldBossVFXButton& AddWorldBossLure(Object& tile);
