#pragma once

#include <vector>

#include "engine/ui/Widget.h"
#include "town/items/ItemLooks.h"

// A drop as the player sees it: it springs out of the enemy, lies shining on the road, and flies into a bag that shows up for it. It is
// only a picture; the item is in the real bag already.
class FallingLoot : public Widget {
 public:
  Ref<Widget> bag;

  // `place` is in the world.
  void Drop(const ItemContainer& item, Vec2 place);

  void OnUpdate() override;
  void Draw(Painter& painter, Vec2 size) override;

 private:
  struct Loot {
    ItemLooks looks;
    Vec2 place;
    float age = 0;
  };

  std::vector<Loot> loot_;
};

FallingLoot& AddFallingLoot(Object& hud);
