#pragma once

#include "app/panels/UIPanelBase.h"
#include "app/widgets/ButtonDynamic.h"

// The big panels with a list: menus, markets, stores.
class MainRightPanelBase : public UIPanelBase {
 public:
  Ref<Text> headText;
  Ref<ButtonDynamic> clearBTN;

  virtual void ClearPanel() = 0;
};
