#pragma once

#include "app/panels/UIPanelBase.h"

class LanguageSetting;

// The settings window. The components of its rows sit beside it on its own, always active object, so what the player has chosen holds
// from the start, before the window is ever opened.
class SettingControl : public UIPanelBase {
 public:
  Ref<LanguageSetting> languageSetting;
  Event<> closeAction;

  void OpenPanel() override;
  void ClosePanel() override;
};

// With the windows that open from it.
SettingControl& AddSettings(Object& canvas);
