#pragma once

#include <optional>

#include "definitions/items/ItemContainer.h"
#include "engine/core/Component.h"

class FallingLoot;

// What beaten enemies leave behind. It goes straight into the bag.
class ItemDrop : public Component {
 public:
  static inline Ref<ItemDrop> Instance;

  // With ordinary enemies on, the bag is full after a few dozen waves.
  bool isDropOnNormalMons = false;
  bool isDropOnEliteMons = true;
  bool isDropOnBossMons = true;
  // For plays, which must not wait for luck.
  bool isSureToDrop = false;
  Ref<FallingLoot> fallingLoot;

  // For an enemy that has been killed at this place of the world.
  void OnKilled(UnitGenre genre, Vec2 place);

  bool CheckCanDrop(UnitGenre genre) const;
  // Draws an item and grants it.
  std::optional<ItemContainer> GetItemDrop();

  void OnCreate() override { Instance = this; }

 private:
  bool IsDrop(int chance) const;
};
