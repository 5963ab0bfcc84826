#pragma once

#include "engine/draw/Drawable.h"

// The bar over a unit of the real-time battle. It shows only between full health and none.
class HealthBarUnitOnline : public Drawable {
 public:
  int max_health = 0;
  int current_health = 0;
  Vec2 offset{0, 3.5f};

  HealthBarUnitOnline() { sorting.layer = SortingLayer::Label; }

  void SettingHealthBar(int health) { max_health = current_health = health; }
  void UpdateBar(int health) { current_health = health; }
  bool IsShown() const { return current_health > 0 && current_health < max_health; }

  void Draw(Painter& painter) override;
};
