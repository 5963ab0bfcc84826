#include "engine/play/Sight.h"

#include <fnmatch.h>

#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Collider.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace {

constexpr size_t kMostTextsTold = 40;
// The middle first, then round it, in case a badge covers that.
constexpr std::array<Vec2, 5> kTapPlaces{{{0.5f, 0.5f}, {0.2f, 0.5f}, {0.8f, 0.5f}, {0.5f, 0.2f}, {0.5f, 0.8f}}};

// Only "*" is special.
bool Matches(std::string_view pattern, std::string text) {
  std::ranges::replace(text, '\n', ' ');
  std::string escaped;
  for (const char c : pattern) escaped += c == '?' || c == '[' || c == '\\' ? std::string{'\\', c} : std::string{c};
  return fnmatch(escaped.c_str(), text.c_str(), 0) == 0;
}

// Texts and names may hold a "/" themselves, so each one is tried as the divider.
bool IsCalled(const Object& object, std::string_view thing, bool byText) {
  const auto* label = byText ? object.Get<Text>() : nullptr;
  const auto fits = [&](std::string_view own) { return Matches(own, object.name) || (label && Matches(own, label->PlainText())); };
  if (fits(thing)) return true;
  for (size_t slash = thing.find('/'); slash != thing.npos; slash = thing.find('/', slash + 1)) {
    if (!fits(thing.substr(slash + 1))) continue;
    for (const Object* above = object.Parent(); above; above = above->Parent())
      if (IsCalled(*above, thing.substr(0, slash), false)) return true;
  }
  return false;
}

}  // namespace

std::vector<Sight::Found> Sight::Find(const std::string& thing) const {
  std::vector<Found> found;
  for (const InterfacePass::Entry& entry : interface_.Entries() | std::views::reverse) {
    const Rect area = entry.VisibleRect();
    if (entry.widget && area.w > 0 && area.h > 0 && IsCalled(*entry.widget, thing, true)) found.push_back({entry.widget, area});
  }
  if (!Camera::Main) return found;
  for (const Collider* collider : Scenes::FindAll<Collider>()) {
    if (!collider->IsRunning() || !IsCalled(collider->object(), thing, false)) continue;
    const WidgetFrame frame{Camera::Main->WorldToScreen() * collider->object().WorldTransform() * Transform::Of(collider->area.Min()),
                            collider->area.Size()};
    const Rect area = frame.OnScreen().Intersection({0, 0, Screen::Size().x, Screen::Size().y});
    if (area.w > 0 && area.h > 0) found.push_back({collider, area});
  }
  return found;
}

std::string Sight::ObstacleAt(const Found& found, Vec2 point) const {
  const Object& object = found.component->object();
  const Widget* hit = interface_.Hit(point);
  if (!dynamic_cast<const Widget*>(found.component)) {
    const Component* top = hit ? static_cast<const Component*>(hit) : Collider::At(Camera::Main->WorldPoint(point));
    return top == found.component ? "" : top ? "it is covered by " + top->object().Path() : "it takes no taps";
  }
  if (!hit) return "it takes no taps";
  // A label is tapped to press the button that it lies on.
  const Button* button = hit->object().GetInParents<Button>();
  const bool related = hit->object().IsWithin(object) || object.IsWithin(*hit) || (button && object.IsWithin(*button));
  if (!related) return "it is covered by " + hit->object().Path();
  return button && !button->interactable ? "it cannot be pressed" : "";
}

std::optional<Vec2> Sight::PointOf(const std::string& thing) const {
  std::optional<Vec2> other;
  // A window's title often has the same words as one of its buttons.
  for (const Found& found : Find(thing)) {
    for (const Vec2 place : kTapPlaces) {
      const Vec2 point = found.area.Min() + found.area.Size() * place;
      if (!ObstacleAt(found, point).empty()) continue;
      if (found.component->object().GetInParents<Button>()) return point;
      if (!other) other = point;
    }
  }
  return other;
}

std::string Sight::WhyNot(const std::string& thing) const {
  const std::vector<Found> found = Find(thing);
  return found.empty() ? "it is not on the screen; " + Describe() : ObstacleAt(found.front(), found.front().area.Center());
}

std::string Sight::Describe() const {
  std::vector<std::string> texts;
  for (const InterfacePass::Entry& entry : interface_.Entries() | std::views::reverse) {
    const auto* label = dynamic_cast<const Text*>(entry.widget);
    if (label && !label->text.empty() && texts.size() < kMostTextsTold) texts.push_back('"' + label->PlainText() + '"');
  }
  return texts.empty() ? "there is no text at all" : fmt::format("it shows {}", fmt::join(texts, ", "));
}
