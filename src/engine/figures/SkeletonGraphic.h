#pragma once

#include <optional>

#include "engine/figures/Skeleton.h"
#include "engine/ui/Widget.h"

// A figure in the interface, which follows real time. It stands on the lower edge of its rectangle, as large as fits.
class SkeletonGraphic : public Widget, public Skeleton {
 public:
  // Design pixels for one world unit, at most: keeps a row of figures in proportion to each other. A hero is about 1.2 units tall.
  std::optional<float> maxPixelsPerUnit;

  void OnUpdate() override { Advance(Time::RealDelta()); }
  void Draw(Painter& painter, Vec2 size) override;
};

// Named after the figure. It stands still if `animation` is empty.
SkeletonGraphic& AddFigure(Object& parent, Figure figure, Box box = Box::Fill(), std::string_view animation = "idle",
                           std::string_view skin = FigureData::kDefaultSkin);
