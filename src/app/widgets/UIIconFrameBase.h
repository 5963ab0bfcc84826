#pragma once

#include "engine/ui/Image.h"

// An icon in a frame, such as an item in the frame of its tier.
class UIIconFrameBase : public Component {
 public:
  Ref<Image> frame;
  Ref<Image> icon;

  void SetIcon(Sprite sprite) { icon->sprite = sprite; }
  void SetFrame(Sprite sprite) { frame->sprite = sprite; }
};
