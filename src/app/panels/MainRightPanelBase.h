#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "app/widgets/ButtonDynamic.h"

// The big panels with a list: menus, markets, stores.
class MainRightPanelBase : public UIPanelBase {
 public:
  Ref<Text> headText;
  Ref<ButtonDynamic> closeBTN;
  Ref<ButtonDynamic> clearBTN;

  virtual void ClearPanel() = 0;
  // Shows both buttons; the clear button then does nothing until it is bound again.
  void ResetMainBTN();
};

// Such a panel with several pages, and a button for each. OpenPage also gives the other buttons their normal look back.
class UIPageBase : public MainRightPanelBase {
 public:
  std::vector<Ref<ButtonDynamic>> btnPages;
  Ref<Object> content;

  virtual void OpenPage(int indexPage) = 0;

  void OnStart() override;
};
