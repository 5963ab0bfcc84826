#pragma once

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class Image;
class Text;

// The bar that shows how far the player is towards the next level. It follows the wallet by itself.
class LevelControl : public Component {
 public:
  Ref<Image> fillBar;
  Ref<Text> expValueTextM;  // in percent; may be missing

  void OnStart() override;

 private:
  void UpdateExpBar();

  float shownFraction_ = -1;
  Tween glide_;
};
