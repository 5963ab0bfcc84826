#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class CloneDataHeroUnit;

// What the town's treasures do in a battle. There are no treasures yet, so no scene has one.
class TreasureMechanic : public Component {
 public:
  static inline Ref<TreasureMechanic> Instance;

  // Picks a hero at the start of a battle, and raises its level.
  void IsAncientGrape() {}
  void AncientGrapeBuff(CloneDataHeroUnit& /*hero*/) {}
  // Hears of every hit on a unit.
  void IsBloodMaker(int /*damage*/, UnitTag /*unitTag*/) {}
  // The player's walkers shrug off every status effect.
  bool IsFlameShoe() const { return false; }
  // The castle repairs itself; it calls the second in every other frame.
  bool IsProtectorsShield() const { return false; }
  void ActiveProtectorsShield() {}
  // They may bring a shard, or a piece of equipment, after a won wave.
  void IsDraftHammer(int /*wave*/) {}
  void IsMysteryBox(int /*wave*/) {}
};
