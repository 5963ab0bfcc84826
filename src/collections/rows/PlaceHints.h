#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

class TierUnitCollector;
class UIUnitSlot;

// Between battles, marks bob beside those places of a row where a tap leads to something: an arrow where the unit's next level can be
// paid, and an exclamation mark on free places while there is somebody to put there. This is how a new player learns to tap the castle.
class PlaceHints : public Drawable {
 public:
  enum class Hint { None, Raise, Fill };

  explicit PlaceHints(TierUnitCollector& row);

  Hint HintFor(const UIUnitSlot& slot) const;
  void Draw(Painter& painter) override;

 private:
  bool HasRecruit() const;

  Ref<TierUnitCollector> row_;
  Sprite raise_{"castle/hint-raise"}, fill_{"castle/hint-fill"};
};
