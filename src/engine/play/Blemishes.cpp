#include "engine/play/Blemishes.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfacePass.h"
#include "engine/ui/Text.h"

namespace {

constexpr std::array<Vec2, 3> kShapes{{{1440, 1080}, {1920, 1080}, {2520, 1080}}};
// In design pixels. Small print is for the developers' tools, and may shrink as it likes.
constexpr float kSmallPrintBelow = 24, kSmallestLetters = 18, kLeeway = 2;

// What is wholly outside has been put away there.
bool IsCutByEdge(const Rect& area) {
  const Rect shown = area.Intersection({0, 0, Screen::Size().x, Screen::Size().y});
  return shown.w > 0 && shown.h > 0 && (shown.w < area.w - kLeeway || shown.h < area.h - kLeeway);
}

// Where the letters are, which is mostly less than their box.
Rect Lettering(const InterfacePass::Entry& entry, const TextStyle& style, Vec2 size) {
  const Vec2 share{static_cast<int>(style.align) / 2.f, static_cast<int>(style.verticalAlign) / 2.f};
  return WidgetFrame{entry.frame.toScreen * Transform::Of((entry.frame.size - size) * share), size}.OnScreen();
}

std::string FaultOfText(const InterfacePass::Entry& entry, const Text& label) {
  const Vec2 box = entry.frame.size;
  TextLayout layout;
  layout.Update(label.text, label.style, box);
  const Vec2 size = layout.Size();
  const bool hasLines = size.y > layout.FontSize() * 1.5f;
  if (label.style.shrink && ((box.x > 0 && size.x > box.x + kLeeway) || (hasLines && box.y > 0 && size.y > box.y + kLeeway)))
    return "runs out of its box";
  if (label.style.size >= kSmallPrintBelow && layout.FontSize() < kSmallestLetters)
    return fmt::format("has shrunk to {:.0f}", layout.FontSize());
  return !entry.clip && IsCutByEdge(Lettering(entry, label.style, size)) ? "leaves the screen" : "";
}

}  // namespace

std::vector<std::string> FindBlemishes() {
  std::vector<std::string> blemishes;
  std::vector<const Widget*> told;
  const Vec2 realSize = Screen::Size();
  for (const Vec2 shape : kShapes) {
    Screen::SetSize(shape);
    const InterfacePass interface;
    for (const InterfacePass::Entry& entry : interface.Entries()) {
      std::string fault;
      if (const auto* label = dynamic_cast<const Text*>(entry.widget); label && !label->text.empty()) {
        fault = FaultOfText(entry, *label);
        if (!fault.empty()) fault = fmt::format("\"{}\" {}", label->PlainText(), fault);
      } else if (dynamic_cast<const Button*>(entry.widget) && !entry.clip && IsCutByEdge(entry.frame.OnScreen())) {
        fault = "the button leaves the screen";
      }
      if (fault.empty() || std::ranges::count(told, entry.widget) > 0) continue;
      told.push_back(entry.widget);
      blemishes.push_back(fmt::format("{} at {} x {}: {}", entry.widget->object().Path(), shape.x, shape.y, fault));
    }
  }
  Screen::SetSize(realSize);
  return blemishes;
}
