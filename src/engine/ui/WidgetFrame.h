#pragma once

#include "engine/ui/Widget.h"

// Where a widget's rectangle really is on this screen. Each is worked out from its parent's.
struct WidgetFrame {
  Transform toScreen;
  Vec2 size;
  // How much larger than designed.
  Vec2 growth;

  // Of the screen itself, which is what a canvas fills.
  static WidgetFrame OfScreen();
  // Of an object's widget, or what the object passes on if it has none. Walks up the tree.
  static WidgetFrame Of(const Object* object);

  // Of a child; `widget` is the child's own, if it has one.
  WidgetFrame Enter(const Object& child, const Widget* widget) const;
  // The upright rectangle round it.
  Rect OnScreen() const;

  // Where a widget's pivot stands in this frame, beyond its object's local position.
  Vec2 ShiftOf(const Widget& widget) const;
  // The size that the boxes of an object's children refer to.
  static Vec2 DesignSizeOf(const Object* object);
};
