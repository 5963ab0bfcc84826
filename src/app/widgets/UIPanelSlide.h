#pragma once

#include "engine/ui/Button.h"

// A drawer that slides sideways out of the way. It starts open.
class UIPanelSlide : public Component {
 public:
  bool isDisable = false;
  Ref<Button> btn;
  // The arrow, which turns round.
  Ref<Object> imageBTN;
  Ref<Widget> myRect;
  // How much of its width slides away, and to which side (-1 or 1).
  float percentHide = 85;
  int dir = -1;

  bool IsOpen() const { return isOpen_; }
  void OpenPanel() { Slide(true); }
  void ClosePanel() { Slide(false); }

  void OnCreate() override;

 private:
  void Slide(bool open);

  bool isOpen_ = false;
  float startPos_ = 0;
};
