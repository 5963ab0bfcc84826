#pragma once

#include "definitions/types/Enums.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Widget.h"

// Turning rays and twinkling sparks behind an item: the better its tier, the more of them. It moves only while it is drawn.
class TierGlow : public Widget {
 public:
  ItemTier tier = ItemTier::D;
  // Off on a ground that has the tier's colour already.
  bool isTinted = true;

  void Draw(Painter& painter, Vec2 size) override;
};

void DrawTierGlow(Painter& painter, Vec2 center, float size, ItemTier tier, bool isTinted = true);
