#pragma once

#include <vector>

#include "engine/data/Fields.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Vec2.h"

// The middle of something's foot, and where it comes in the order of drawing.
struct TownPlace {
  Vec2 position;
  int order = 0;

  Sorting sorting() const { return {SortingLayer::Default, order}; }
  FIELDS(position, order);
};

struct TownProp : TownPlace {
  Sprite sprite;

  FIELDS_AFTER(TownPlace, sprite);
};

// Where everything in the town is. The art's exporter writes it beside the pictures, so that terraces and places always agree.
struct TownLayout {
  // In the order in which they open.
  std::vector<TownPlace> places;
  TownPlace market, mine;
  Vec2 workersHome, diggings;
  std::vector<TownProp> props;

  static TownLayout Load();

  FIELDS(places, market, mine, workersHome, diggings, props);
};
