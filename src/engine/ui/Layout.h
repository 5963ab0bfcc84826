#pragma once

#include "engine/ui/Widget.h"

// A grid fills rows from the left and begins a new one where the width ends.
enum class Flow { Row, Column, Grid };

// Lines up its visible child widgets at their own sizes; only the size of their boxes counts. Hidden ones leave no gap.
class Layout : public Widget {
 public:
  Flow flow = Flow::Row;
  Vec2 spacing;
  // Kept free at the left and right, and at the top and bottom.
  Vec2 padding;
  // Where the children gather when there is room to spare: {0, 0} top left, {0.5, 0.5} the middle, {1, 1} bottom right.
  Vec2 gravity;
  // Begins with the last child.
  bool reversed = false;
  // Makes itself as long as its children need: a row as wide, the others as high.
  bool fitsContent = false;

  void Arrange() override;
};

// The children of a row are centred in its height, those of a column in its width; `gravity` is along the line.
Layout& AddRow(Object& parent, std::string name, Box box, float spacing = 0, float gravity = 0);
Layout& AddColumn(Object& parent, std::string name, Box box, float spacing = 0, float gravity = 0);
Layout& AddGrid(Object& parent, std::string name, Box box, Vec2 spacing = {});
