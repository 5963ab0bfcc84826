#pragma once

#include "app/panels/UIPanelBase.h"

// A panel that holds a running battle for as long as it is open.
class PausingPanel : public UIPanelBase {
 public:
  void OpenPanel() override;
  void ClosePanel() override;
};
