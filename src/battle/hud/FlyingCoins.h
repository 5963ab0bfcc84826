#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/ui/Widget.h"

// The coins that spring out of a beaten enemy and fly into the purse. They are only a picture: the wallet has been paid already.
class FlyingCoins : public Widget {
 public:
  static inline Ref<FlyingCoins> Instance;

  // They land on its left end, and it hops.
  Ref<Widget> purse;

  void OnCreate() override { Instance = this; }
  void OnUpdate() override;
  void Draw(Painter& painter, Vec2 size) override;

  // `place` is in the world.
  void Spill(Vec2 place, int count);

 private:
  struct Coin {
    // In the world: where it springs from, and where it comes down before it takes off.
    Vec2 from;
    Vec2 to;
    float rest;
    float age = 0;
  };

  void Land();

  std::vector<Coin> coins_;
  Sprite picture_{"icons/coin"};
  double landedAt_ = -1;
};
