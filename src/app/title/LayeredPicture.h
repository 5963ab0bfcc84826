#pragma once

#include <vector>

#include "engine/ui/Widget.h"

// A picture that fills the screen, in layers that drift sideways the more the nearer they are. It is drawn for 2400 x 1080: a wider
// screen enlarges it, and a narrower one loses its sides down to the middle 1920.
class LayeredPicture : public Widget {
 public:
  // On a screen that is higher than 16:9: grow to fill it, or leave bands above and below.
  bool coversHeight = false;
  // What a wide screen has no room for is all cut from the bottom.
  bool keepsTop = false;
  // 1920 x 1080; the layers are its children.
  Ref<Widget> stage;

  // Lets an object drift as a layer does, also one that stands elsewhere.
  void Drift(Object& layer, float drift) { layers_.push_back({&layer, layer.localPosition.x, drift}); }

  void Arrange() override;

 private:
  struct Layer {
    Ref<Object> object;
    float restX;
    float drift;
  };
  std::vector<Layer> layers_;
};

// `picture` is its name in the art's start.json.
LayeredPicture& AddLayeredPicture(Object& parent, const std::string& picture);
