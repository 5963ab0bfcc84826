#pragma once

#include "engine/core/Component.h"

class Painter;

// From back to front. The interface lies above all of them.
enum class SortingLayer { Background, Default, Unit, Effect, Foreground, Label };

// Where something stands in the order of drawing. Among equals the order of the tree decides.
struct Sorting {
  SortingLayer layer = SortingLayer::Default;
  int order = 0;
  // Within its layer and order, what stands lower on the screen is in front.
  bool byY = false;
  // Among those in the same place, the higher is in front: for what one of them wears.
  int step = 0;
};

// Anything that shows in the world: a sprite, a figure, particles. Below a canvas it becomes part of the interface instead: it is then
// drawn in the order of the tree, faded and clipped with its widgets, its units are design pixels and its origin is the pivot of the
// widget on its object. Drawables are found by walking the tree when a picture is made, so they cost nothing in a run without pictures.
class Drawable : public Component {
 public:
  Sorting sorting;

  // In the object's own space, y up, wherever it stands. Called for each picture while the component runs, and never in a run without
  // pictures: nothing that the rules depend on may happen here.
  virtual void Draw(Painter& painter) = 0;
};

// Makes all drawables on and below its object sort as one thing, such as a fighter with shadow and weapon. Their own sorting then only
// orders them among themselves. The outermost group counts.
class SortingGroup : public Component {
 public:
  explicit SortingGroup(Sorting groupSorting = {}) : sorting(groupSorting) {}

  Sorting sorting;
};
