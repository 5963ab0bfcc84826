#include "engine/ui/Widget.h"

#include "engine/ui/WidgetFrame.h"

namespace {

// Layouts only move their children when asked, so an exact answer has to ask them first.
WidgetFrame ArrangedFrameOf(const Object& object) {
  for (const Object* above = &object; above; above = above->Parent())
    if (Widget* widget = above->Get<Widget>()) widget->Arrange();
  return WidgetFrame::Of(&object);
}

}  // namespace

void Widget::Place(Box box) {
  const Vec2 parent = WidgetFrame::DesignSizeOf(object().Parent());
  designSize_ = size_ = {box.w > 0 ? box.w : parent.x - box.x + box.w, box.h > 0 ? box.h : parent.y - box.y + box.h};
  anchor = box.anchor;
  object().localPosition = Vec2{box.x, box.y} + size_ * pivot_;
}

Vec2 Widget::Size() const { return anchor < Anchor::Stretch ? size_ : WidgetFrame::Of(&object()).size; }

void Widget::SetPivot(Vec2 pivot) {
  object().localPosition += (pivot - pivot_) * size_;
  pivot_ = pivot;
}

Transform Widget::ToScreen() const { return ArrangedFrameOf(object()).toScreen; }

Rect Widget::ScreenRect() const { return ArrangedFrameOf(object()).OnScreen(); }

void Widget::MoveToScreenPoint(Vec2 screenPoint) {
  const WidgetFrame parent = WidgetFrame::Of(object().Parent());
  object().localPosition = parent.toScreen.Inverse().Point(screenPoint) - parent.ShiftOf(*this);
}
