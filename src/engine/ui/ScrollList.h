#pragma once

#include "engine/draw/Sprite.h"
#include "engine/math/Color.h"
#include "engine/ui/Layout.h"

// A window on a layout that is longer than it: dragged, flung or turned with the wheel, and springy at its ends. A row scrolls sideways,
// a column or grid up and down. Add the items to `content`.
class ScrollList : public Widget {
 public:
  ScrollList() { clips = blocksPointer = true; }

  Ref<Layout> content;
  // A slim mark at the edge that tells how much more there is.
  Sprite thumb = Sprite::White();
  Color thumbColor{0, 0, 0, 0.2f};

  // 1 at the start (top or left), 0 at the end.
  float Position();
  void SetPosition(float position);
  // Scrolls just far enough for a widget of the content to be seen whole.
  void Reveal(const Widget& item);

  void OnUpdate() override;
  void Arrange() override;
  void Draw(Painter& painter, Vec2 size) override;
  bool OnPress(Vec2 point) override;
  bool OnDragBegin(Vec2 point, Vec2 direction) override;
  void OnPointerMove(Vec2 point) override;
  void OnRelease(bool inside) override;
  bool OnWheel(float notches) override;

 private:
  float Along(Vec2 v) const;
  float MeasureRange();

  // In design pixels from the start.
  float offset_ = 0;
  float range_ = 0;
  float velocity_ = 0;
  float lastOffset_ = 0;
  // While it is dragged: the point of the content that the pointer holds.
  std::optional<float> grip_;
};

ScrollList& AddScrollList(Object& parent, std::string name, Box box, Flow flow = Flow::Column, Vec2 spacing = {});
