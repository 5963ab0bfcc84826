#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class Button;
class TierGlow;
class Widget;

// The chest in the middle of the screen, and all that it does: it rattles, bursts open in the light of its tier, and makes room.
class ChestStage : public Component {
 public:
  Ref<Button> chest;
  Ref<TierGlow> glow;

  // Closed and still.
  void Reset(ItemTier tier);
  // Ever harder, for about three seconds.
  void Shake();
  void Poke();
  // From the first light to the open lid.
  Routine Burst();
  // Small and low, below a list of results.
  void StepAside();

 private:
  void ShowPicture(int picture);
  void ThrowSparks();

  ItemTier tier_ = ItemTier::D;
  Tween shake_;
};

ChestStage& AddChestStage(Object& parent);
