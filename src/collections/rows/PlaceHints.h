#pragma once

#include "collections/rows/UnitCollectorBase.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

// Between battles, marks bob in those places of a row where a tap leads to something: an arrow where the unit's next level can be paid,
// and an exclamation mark on free places while there is something to put there. This is how a new player learns to tap the castle.
class PlaceHints : public Drawable {
 public:
  // `offset` is from a place to its mark, in units.
  PlaceHints(UnitCollectorBase& row, Vec2 offset);

  PlaceHint HintFor(int index) const;
  void Draw(Painter& painter) override;

 private:
  Ref<UnitCollectorBase> row_;
  Vec2 offset_;
  Sprite raise_{"castle/hint-raise"}, fill_{"castle/hint-fill"};
};
