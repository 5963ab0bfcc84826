#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class Painter;
enum class Key;

// A rectangle of the interface, and by itself an invisible group. An object holds at most one; later siblings lie on top. The object's
// local position is where the pivot stands in the parent's design, and it scales and turns (clockwise) round the pivot, so tweens of the
// object move the widget. Objects without a widget may stand in between: they pass their parent's rectangle on.
class Widget : public Component {
 public:
  Anchor anchor = Anchor::Center;
  // Of the widget and all below it. At 0 they also let the pointer through.
  float alpha = 1;
  // Cuts off whatever reaches out of the rectangle.
  bool clips = false;
  // Leaves out the screen's notches. For a group that fills the canvas.
  bool keepsToSafeArea = false;
  // Lifts the widget and all below it out of the order of the tree, and out of any clipping: higher orders lie on top.
  std::optional<int> sortingOrder;

  // Whether the pointer stops here rather than reach what lies behind. Pictures and controls start with it on, groups and texts off.
  bool blocksPointer = false;
  // Off: the pointer passes through the widget and all below it.
  bool interactive = true;
  // May refuse a hit at a point of the screen, for the widget and all below it: a hole in a curtain.
  std::function<bool(Vec2 screenPoint)> pointerFilter;

  // So that builders and tweens take a widget where they ask for an object.
  operator Object&() const { return object(); }
  void SetVisible(bool visible) { object().SetActive(visible); }
  bool IsVisible() const { return object().IsActiveInHierarchy(); }

  // Sets position, size and anchor. The size also becomes the design that the children's boxes refer to.
  void Place(Box box);
  // Grows or shrinks round the pivot; the children follow by their anchors.
  void SetSize(Vec2 size) { size_ = size; }
  // With what it has gained by stretching.
  Vec2 Size() const;
  // A share of the size, from the top left corner; the middle unless changed. The rectangle stays where it is.
  void SetPivot(Vec2 pivot);
  Vec2 Pivot() const { return pivot_; }

  // From the widget's own space (design pixels from its top left corner) to the pixels of the screen.
  Transform ToScreen() const;
  Rect ScreenRect() const;
  // Puts the pivot on a point of the screen, such as Camera::ScreenPoint of something in the world.
  void MoveToScreenPoint(Vec2 screenPoint);

  // --- For new kinds of widgets. Points are in the widget's own space.

  // Puts the children in their places; called before the widget is drawn or hit.
  virtual void Arrange() {}
  virtual void Draw(Painter& /*painter*/, Vec2 /*size*/) {}
  // A change of looks round the pivot that leaves the object's own place to tweens.
  virtual Transform Pose() const { return {}; }

  // A press goes to the widget that is hit or the first above it that answers true. That one hears how the press goes on.
  virtual bool OnPress(Vec2 /*point*/) { return false; }
  virtual void OnPointerMove(Vec2 /*point*/) {}
  // `inside` is false too when the press was taken away.
  virtual void OnRelease(bool /*inside*/) {}
  // Once the pointer has travelled a little, the first widget from the hit upwards that answers true takes the press over.
  virtual bool OnDragBegin(Vec2 /*point*/, Vec2 /*direction*/) { return false; }
  virtual bool OnWheel(float /*notches*/) { return false; }
  // The widget that took the last press has the keyboard.
  virtual bool OnKey(Key /*key*/) { return false; }
  virtual void OnText(const std::string& /*text*/) {}
  virtual void OnKeyboardLost() {}

 protected:
  Vec2 UnstretchedSize() const { return size_; }

 private:
  friend struct WidgetFrame;

  Vec2 size_;
  Vec2 designSize_;
  Vec2 pivot_{0.5f, 0.5f};
};

// A new child with a widget of any kind. Plays find it by this name.
template <class T, class... Args>
T& AddWidget(Object& parent, std::string name, Box box, Args&&... args) {
  const BuildScope building;
  T& widget = parent.AddChild<T>(std::move(name), std::forward<Args>(args)...);
  widget.Place(box);
  return widget;
}

inline Widget& AddGroup(Object& parent, std::string name, Box box = Box::Fill()) { return AddWidget<Widget>(parent, std::move(name), box); }
