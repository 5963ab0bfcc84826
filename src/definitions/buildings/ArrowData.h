#pragma once

#include <string>

#include "definitions/types/Cost.h"
#include "engine/data/Assets.h"

ENUM(TownArcherModArrow, None, Powerful, Crystal, Poison, Sun, Crescent, Fire, Bomb, ChainLighting);

struct ConfigArrow {
  float value = 0;
  float duration = 0;

  FIELDS(value, duration);
};

// A kind of arrow that the Archer Lab sells.
class ArrowData : public Asset, public ICostPurchase {
 public:
  static constexpr auto kFolder = "_DataScriptable/Arrow";

  // Also its id in players' documents, and that of its icon.
  std::string arrowName;
  TownArcherModArrow modArrow = TownArcherModArrow::None;
  // The percent of shots that become this arrow.
  float possibility = 0;
  ConfigArrow arrow;
  UnitCost cost;
  // Only for the player to read; "-" is nothing.
  std::string chainElement, description, value, duration;

  UnitCost CostPurchase() const override { return cost; }

  FIELDS(arrowName, modArrow, possibility, arrow, cost, chainElement, description, value, duration);
};
