#include "engine/ui/InterfacePass.h"

#include "engine/core/Scenes.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr float kInvisible = 1.f / 255;

// Children first, since a layout that fits its content must have its size before its parent places it.
void ArrangeAll(const Object& object) {
  if (!object.IsActiveInHierarchy()) return;
  for (const Object* child : object.Children()) ArrangeAll(*child);
  if (Widget* widget = object.Get<Widget>(); widget && widget->IsRunning()) Guard("Arrange", &typeid(*widget), [&] { widget->Arrange(); });
}

bool PassesFilters(const Object& object, Vec2 screenPoint) {
  for (const Object* above = &object; above; above = above->Parent())
    if (const Widget* widget = above->Get<Widget>(); widget && widget->pointerFilter && !widget->pointerFilter(screenPoint)) return false;
  return true;
}

}  // namespace

Rect InterfacePass::Entry::VisibleRect() const {
  return frame.OnScreen().Intersection(clip.value_or(Rect{0, 0, Screen::Size().x, Screen::Size().y}));
}

InterfacePass::InterfacePass() {
  for (const Object* root : Scenes::Roots()) FindCanvases(*root);
  std::ranges::stable_sort(entries_, {}, &Entry::order);
}

void InterfacePass::FindCanvases(const Object& object) {
  if (!object.IsActiveInHierarchy()) return;
  if (object.Get<Canvas>()) {
    ArrangeAll(object);
    Collect(object, {nullptr, nullptr, {}, 1, {}, 0, true});
    return;
  }
  for (const Object* child : object.Children()) FindCanvases(*child);
}

void InterfacePass::Collect(const Object& object, const Entry& parent) {
  if (!object.IsActiveInHierarchy()) return;
  Entry entry = parent;
  Widget* widget = entry.widget = object.Get<Widget>();
  entry.frame = dynamic_cast<Canvas*>(widget) ? WidgetFrame::OfScreen() : parent.frame.Enter(object, widget);
  if (widget) {
    entry.alpha *= widget->alpha;
    if (entry.alpha < kInvisible) return;
    entry.interactive &= widget->interactive;
    if (widget->sortingOrder) {
      entry.order = *widget->sortingOrder;
      entry.clip.reset();
    }
    if (widget->clips) entry.clip = entry.VisibleRect();
    if (widget->IsRunning()) entries_.push_back(entry);
  }
  for (const auto& component : object.Components()) {
    auto* drawable = dynamic_cast<Drawable*>(component.get());
    if (!drawable || !drawable->IsRunning()) continue;
    Entry& added = entries_.emplace_back(entry);
    added.widget = nullptr;
    added.drawable = drawable;
    added.frame.toScreen = entry.frame.toScreen * Transform::Of(widget ? widget->Pivot() * entry.frame.size : Vec2{}, 0, {1, -1});
  }
  for (const Object* child : object.Children()) Collect(*child, entry);
}

Widget* InterfacePass::Hit(Vec2 screenPoint) const {
  for (const Entry& entry : entries_ | std::views::reverse) {
    if (!entry.widget || !entry.widget->blocksPointer || !entry.interactive || !entry.VisibleRect().Contains(screenPoint)) continue;
    const Rect own{0, 0, entry.frame.size.x, entry.frame.size.y};
    if (own.Contains(entry.frame.toScreen.Inverse().Point(screenPoint)) && PassesFilters(*entry.widget, screenPoint)) return entry.widget;
  }
  return nullptr;
}

void InterfacePass::Draw(DrawList& list) const {
  for (const Entry& entry : entries_) {
    list.clip = entry.clip;
    Painter painter(list);
    painter.toScreen = entry.frame.toScreen;
    painter.alpha = entry.alpha;
    if (entry.widget) {
      Guard("Draw", &typeid(*entry.widget), [&] { entry.widget->Draw(painter, entry.frame.size); });
    } else {
      Guard("Draw", &typeid(*entry.drawable), [&] { entry.drawable->Draw(painter); });
    }
  }
}
