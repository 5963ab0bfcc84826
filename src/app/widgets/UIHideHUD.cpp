#include "app/widgets/UIHideHUD.h"

#include "engine/ui/Widget.h"

void UIHideHUD::Apply() {
  HideTop(isHideTopHUD);
  HideBottom(isHideBottomHUD);
  HideLeft(isHideLeftHUD);
  HideRight(isHideRightHUD);
}

void UIHideHUD::Hide(Edge edge, bool isHide) {
  for (Widget* widget : std::exchange(hidden_[edge], {}))
    if (widget) widget->alpha = 1;
  if (isHide) Clear(*hud, edge);
}

void UIHideHUD::Clear(const Widget& layer, Edge edge) {
  for (const Object* child : layer.object().Children()) {
    auto* widget = child->Get<Widget>();
    // What is clear already comes and goes by itself.
    if (!widget || widget->alpha < 1) continue;
    if (widget->anchor == Anchor::Stretch) {
      Clear(*widget, edge);
    } else if (EdgeOf(*widget) == edge) {
      widget->alpha = 0;
      hidden_[edge].emplace_back(widget);
    }
  }
}

UIHideHUD::Edge UIHideHUD::EdgeOf(const Widget& widget) const {
  constexpr Vec2 kNear{0.2f, 0.15f};
  const Rect screen = hud->ScreenRect();
  const Vec2 place = (widget.ScreenRect().Center() - screen.Min()) / screen.Size();
  if (place.y < kNear.y) return Edge::Top;
  if (place.y > 1 - kNear.y) return Edge::Bottom;
  return place.x < kNear.x ? Edge::Left : place.x > 1 - kNear.x ? Edge::Right : Edge::None;
}
