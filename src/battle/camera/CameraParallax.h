#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Time.h"

// On the camera: takes the far layers of the scenery along with it, each by its own share, which is what makes them look far. Some drift
// as well.
class CameraParallax : public Component {
 public:
  bool isStop = false;

  // At 1 the layer stays where it is on the screen, at 0 where it is in the world. Its present place is the one for the present view.
  // `drift` is in units a second, however fast the game runs.
  void AddLayer(Object& layer, float effect, float drift = 0) {
    parallax.push_back({effect, drift, &layer, layer.localPosition.x - object().localPosition.x * effect});
  }

  void OnLateUpdate() override {
    if (isStop) return;
    for (ParallaxObj& layer : parallax) {
      layer.startX += layer.drift * Time::RealDelta();
      layer.myTransform->localPosition.x = layer.startX + object().localPosition.x * layer.effect;
    }
  }

 private:
  struct ParallaxObj {
    float effect, drift;
    Ref<Object> myTransform;
    float startX;
  };

  std::vector<ParallaxObj> parallax;
};
