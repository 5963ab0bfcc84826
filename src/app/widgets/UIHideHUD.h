#pragma once

#include <vector>

#include "engine/core/Component.h"

// Hides whole groups of the HUD. Whoever builds a piece of it adds that to its group.
class UIHideHUD : public Component {
 public:
  using Group = std::vector<Ref<Object>>;

  static inline Ref<UIHideHUD> Instance;

  bool isHideDevHUD = false;
  Group devHUDs, topHUDs, bottomHUDs, leftHUDs, rightHUDs;

  void HideDev(bool isHide) { Hide(devHUDs, isHideDevHUD = isHide); }
  void HideTop(bool isHide) { Hide(topHUDs, isHide); }
  void HideBottom(bool isHide) { Hide(bottomHUDs, isHide); }
  void HideLeft(bool isHide) { Hide(leftHUDs, isHide); }
  void HideRight(bool isHide) { Hide(rightHUDs, isHide); }

  static void Hide(const Group& objs, bool isHide) {
    for (Object* obj : objs)
      if (obj) obj->SetActive(!isHide);
  }

  void OnCreate() override { Instance = this; }
  void OnStart() override {
    if (isHideDevHUD) HideDev(true);
  }
};
