#pragma once

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

// The curtain behind which a scene is loaded or closed.
class UILoadingPanel : public Component {
 public:
  static inline Ref<UILoadingPanel> Instance;

  Ref<Object> myPanel;

  // It shows at once, and takes a second to fade.
  void LoadingActive(bool isActive);

  void OnCreate() override { Instance = this; }

 private:
  Tween sequence_;
};

UILoadingPanel& AddLoadingPanel(Object& canvas);
