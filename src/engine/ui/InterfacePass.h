#pragma once

#include <vector>

#include "engine/ui/WidgetFrame.h"

class Drawable;
class DrawList;

// Everything that shows on the canvases at this moment, from back to front. Drawing, the pointer and plays all read this one list, so what
// is seen, what is hit and what a play finds cannot differ.
class InterfacePass {
 public:
  struct Entry {
    // One of the two.
    Widget* widget;
    Drawable* drawable;
    WidgetFrame frame;
    float alpha;
    std::optional<Rect> clip;
    int order;
    bool interactive;

    // Where it is not clipped or off the screen.
    Rect VisibleRect() const;
  };

  // Walks the scenes. The entries hold until the end of the frame.
  InterfacePass();

  const std::vector<Entry>& Entries() const { return entries_; }
  // The topmost widget that stops the pointer at this point of the screen.
  Widget* Hit(Vec2 screenPoint) const;
  void Draw(DrawList& list) const;

 private:
  void FindCanvases(const Object& object);
  void Collect(const Object& object, const Entry& parent);

  std::vector<Entry> entries_;
};
