#pragma once

#include "engine/core/Component.h"

class Image;
class Text;

// The small number on an icon. It shows only above 0, and grows wider for long numbers.
class UINotificationPoint : public Component {
 public:
  Ref<Text> text;
  Ref<Image> myPanel;
  float minWidth = 31;
  float addSpace = 10;

  int Point() const { return point_; }
  void SetPoint(int count);

 private:
  int point_ = 0;
};
