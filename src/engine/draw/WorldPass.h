#pragma once

#include <vector>

#include "engine/draw/Drawable.h"

class Camera;
class DrawList;

// Marks an object below which nothing belongs to the world: a canvas.
class OutsideWorld {
 public:
  virtual ~OutsideWorld() = default;
};

// Finds the running drawables of all scenes and draws them from back to front.
class WorldPass {
 public:
  void Draw(const Camera& camera, DrawList& list);

 private:
  // The height is that on the screen, and 0 for what is not sorted by it.
  struct Rank {
    SortingLayer layer;
    int order;
    float height;
    int step;
    auto operator<=>(const Rank&) const = default;
  };
  struct Entry {
    // Of its group, or its own; the place in the tree keeps equal groups apart.
    Rank outer;
    size_t place;
    Rank inner;
    Drawable* drawable;
    Transform toScreen;
  };
  struct Group {
    Rank rank;
    size_t place;
  };

  void Collect(const Object& object, const Transform& parentToScreen, const Group* group);

  std::vector<Entry> entries_;
};
