#pragma once

#include "app/panels/UIPanelControllerBase.h"

class LockDetailPanel;
class MenuListPanel;
class UIConfirmPanel;
class SettingControl;

// The main scene's panel stack, and the one place where code finds a panel. A panel gets its field here when it is built, and the
// main scene sets it. Panels bind their buttons in their builders.
class UIPanelController : public UIPanelControllerBase {
 public:
  static inline Ref<UIPanelController> Instance;

  Ref<UIConfirmPanel> confirmPanel;
  Ref<SettingControl> settingPanel;
  Ref<MenuListPanel> menuListPanel;
  Ref<LockDetailPanel> lockDetailPanel;

  void OnCreate() override { Instance = this; }
};

// The back key closes the top panel.
class KeyboardHandleInput : public Component {
 public:
  void OnLateUpdate() override;
};
