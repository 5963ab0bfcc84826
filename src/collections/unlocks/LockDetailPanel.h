#pragma once

#include <string_view>

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class IUnitLock;
class Text;

// Answers a tap on something locked with how to open it.
class LockDetailPanel : public UIPanelBase {
 public:
  Ref<Text> headTxt;
  Ref<Text> detailTxt;
  // To the land of the world map that opens it.
  Ref<ButtonDynamic> goToBTN;

  using UIPanelBase::OpenPanel;
  void OpenPanel(const IUnitLock& unitLock, std::string_view head);
  // For what is opened by a rule of its own, not by a key.
  void OpenPanelUnitLock(std::string_view head, std::string_view description);
};

LockDetailPanel& AddLockDetailPanel(Object& canvas);
