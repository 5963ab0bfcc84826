/*
 * Shows recent messages and a measured frame rate on a canvas of its own. Messages pass through
 * Add, which trims the list and rewrites the text only while the panel is open. Hiding and showing
 * reuse one text and one backer, so both must be set before either is called. OnDraw supplies real
 * frame times, which CountFrame gathers until an interval is full.
 */
#include "framework/debug/QxDebugCanvas.h"

#include "engine/core/Engine.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Widgets.h"

namespace {

constexpr int kAboveTheGame = 45;
// The backer's place is counted from here, upwards.
constexpr Vec2 kAnchor{330, 150};

void PlaceBacker(Image& backer, Vec2 offset, Vec2 size) {
  // The offset's y is negated because it counts upwards: {-290, 70} gives {40, 80}, and {0, -10}
  // gives {330, 160}.
  backer.object().localPosition = kAnchor + Vec2{offset.x, -offset.y};
  backer.SetSize(size);
}

}  // namespace

void QxDebugCanvas::OnStart() { Engine::Draw.Add(this, &QxDebugCanvas::OnDraw); }

void QxDebugCanvas::Add(std::string value) {
  textList_.push_front(std::move(value));
  if (textList_.size() > maxSize) textList_.pop_back();
  if (!isHidden_) Display();
}

void QxDebugCanvas::Display() { textField->text = fmt::to_string(fmt::join(textList_, "\n")); }

void QxDebugCanvas::HideCanvas() {
  isHidden_ = true;
  textField->text = "D";
  PlaceBacker(*backer, {-290, 70}, {40, 40});
}

void QxDebugCanvas::ShowCanvas() {
  isHidden_ = false;
  Display();
  PlaceBacker(*backer, {0, -10}, {620, 200});
}

// The engine's frames are all of one length, so only the clock can tell a slow machine.
void QxDebugCanvas::OnDraw() {
  const auto now = std::chrono::steady_clock::now();
  // The first picture only stores its time. Equal times are skipped too, since CountFrame divides
  // by the difference.
  if (const auto last = std::exchange(lastPicture_, now); last && now > *last)
    CountFrame(std::chrono::duration<float>(now - *last).count());
}

void QxDebugCanvas::CountFrame(float seconds) {
  timeMeasured_ += seconds;
  accum_ += Time::scale / seconds;
  ++frames_;
  if (timeMeasured_ < updateInterval) return;
  // The mean of the single rates: at scale 1, frames of 0.1 and 0.5 seconds give (10 + 2) / 2 = 6.
  const float rate = std::exchange(accum_, 0.f) / static_cast<float>(std::exchange(frames_, 0));
  timeMeasured_ = 0;
  fpsTextField->text = fmt::format("{:.2f} FPS / {}", rate, Screen::TargetFrameRate());
  fpsTextField->style.color = rate < 10 ? Color{1, 0, 0} : rate < 30 ? Color{1, 1, 0} : Color{0, 1, 0};
}

QxDebugCanvas& DebugCanvasTemplate(Object& parent) {
  constexpr TextStyle kStyle{.size = 22, .align = Align::Left, .verticalAlign = VerticalAlign::Top, .shrink = false};
  Canvas& canvas = AddCanvas(parent, "Debug Canvas", kAboveTheGame);
  auto& debug = canvas.object().Add<QxDebugCanvas>();
  Button& backer = AddButton(canvas, "Debug messages", Sprite::White(), {0, 0, 40, 40, Anchor::TopLeft});
  backer.color = {0, 0, 0, 0.7f};
  backer.clips = true;
  backer.onClick.Add(&debug, &QxDebugCanvas::ToggleCanvas);
  debug.backer = &backer;
  debug.textField = &AddText(backer, "", {12, 5, 22, 30, Anchor::Stretch}, kStyle);
  debug.fpsTextField = &AddText(canvas, "", {20, 20, 400, 32, Anchor::TopLeft}, kStyle);
  // Comes after the pointers are set, because it writes through textField and backer.
  debug.HideCanvas();
  return debug;
}
