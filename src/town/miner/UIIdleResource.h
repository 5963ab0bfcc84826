#pragma once

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class Text;
class UIItemSlot;
class UINotificationPoint;

// The window in which the player takes what the mine has earned, and the signs that there is something to take.
class UIIdleResource : public UIPanelBase {
 public:
  Ref<UIItemSlot> coins, crystals;
  Ref<Text> limitText;
  // The bubble over the mine, and the dot on its shortcut.
  Ref<ButtonDynamic> collectButton;
  Ref<UINotificationPoint> notificationPoint;

  void OnStart() override;
  void OpenPanel() override;
  void ClaimResource();

 private:
  void UpdatePanel();
};

UIIdleResource& AddIdleResourcePanel(Object& canvas);
