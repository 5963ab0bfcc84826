#pragma once

#include "battle/camera/CameraControl.h"
#include "pvp/battle/PVPField.h"

// Looks at the middle between the castles, and can be dragged just far enough to show the back of either.
class PVPCameraController : public CameraControl {
 public:
  PVPCameraController() {
    limitLeft = PVPField::kMiddle - kBattleReach;
    limitRight = PVPField::kMiddle;
  }

  // A wide screen shows as much more of one side as of the other.
  void OnLateUpdate() override {}
};
