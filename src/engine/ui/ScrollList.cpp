#include "engine/ui/ScrollList.h"

#include "engine/draw/Painter.h"
#include "engine/math/Numbers.h"

namespace {

// How fast a fling dies down and an overdrawn end springs back, per second.
constexpr float kFriction = 3.5f;
constexpr float kSpring = 14;
// Beyond an end the content follows the pointer by this share.
constexpr float kGive = 0.4f;
constexpr float kWheelStep = 130;
constexpr float kRestingSpeed = 8;
constexpr float kThumbWidth = 6;
constexpr float kShortestThumb = 40;

}  // namespace

float ScrollList::Along(Vec2 v) const { return content->flow == Flow::Row ? v.x : v.y; }

float ScrollList::MeasureRange() {
  content->Arrange();
  return range_ = std::max(0.f, Along(content->Size() - Size()));
}

float ScrollList::Position() { return 1 - InverseLerp(0, MeasureRange(), offset_); }

void ScrollList::SetPosition(float position) {
  offset_ = (1 - Clamp01(position)) * MeasureRange();
  velocity_ = 0;
}

void ScrollList::Reveal(const Widget& item) {
  const Transform toContent = content->ToScreen().Inverse();
  const Rect place = item.ScreenRect();
  offset_ = std::min(std::max(offset_, Along(toContent.Point(place.Max()) - Size())), Along(toContent.Point(place.Min())));
  offset_ = std::clamp(offset_, 0.f, MeasureRange());
  velocity_ = 0;
}

void ScrollList::OnUpdate() {
  const float seconds = Time::RealDelta();
  if (seconds <= 0) return;
  if (grip_) {
    velocity_ = Lerp(velocity_, (offset_ - lastOffset_) / seconds, 0.4f);
  } else if (const float within = std::clamp(offset_, 0.f, range_); within != offset_) {
    velocity_ = 0;
    offset_ = std::abs(offset_ - within) < 0.5f ? within : Lerp(within, offset_, std::exp(-kSpring * seconds));
  } else {
    offset_ += velocity_ * seconds;
    velocity_ = std::abs(velocity_) < kRestingSpeed ? 0 : velocity_ * std::exp(-kFriction * seconds);
  }
  lastOffset_ = offset_;
}

void ScrollList::Arrange() {
  MeasureRange();
  content->object().localPosition = content->flow == Flow::Row ? Vec2{-offset_, 0} : Vec2{0, -offset_};
}

void ScrollList::Draw(Painter& painter, Vec2 size) {
  if (range_ <= 0) return;
  const float window = Along(size);
  const float length = std::max(kShortestThumb, window * window / (window + range_));
  const float start = (window - length) * Clamp01(offset_ / range_);
  const bool sideways = content->flow == Flow::Row;
  painter.DrawInto(
      thumb, sideways ? Rect{start, size.y - kThumbWidth, length, kThumbWidth} : Rect{size.x - kThumbWidth, start, kThumbWidth, length},
      thumbColor);
}

bool ScrollList::OnPress(Vec2) {
  velocity_ = 0;
  return true;
}

bool ScrollList::OnDragBegin(Vec2 point, Vec2 direction) {
  if (2 * std::abs(Along(direction)) < direction.Length()) return false;
  MeasureRange();
  velocity_ = 0;
  grip_ = Along(point) + offset_;
  return true;
}

void ScrollList::OnPointerMove(Vec2 point) {
  if (!grip_) return;
  const float wanted = *grip_ - Along(point);
  offset_ = Lerp(std::clamp(wanted, 0.f, range_), wanted, kGive);
}

void ScrollList::OnRelease(bool) { grip_.reset(); }

bool ScrollList::OnWheel(float notches) {
  // The speed that friction uses up on just the way that is left to go.
  const float goal = std::clamp(offset_ + velocity_ / kFriction - notches * kWheelStep, 0.f, MeasureRange());
  velocity_ = (goal - offset_) * kFriction;
  return true;
}

ScrollList& AddScrollList(Object& parent, std::string name, Box box, Flow flow, Vec2 spacing) {
  const BuildScope building;
  auto& list = AddWidget<ScrollList>(parent, std::move(name), box);
  Layout& content = AddGrid(list, "Content", {0, 0, 0, 0, flow == Flow::Row ? Anchor::StretchLeft : Anchor::StretchTop}, spacing);
  content.flow = flow;
  content.gravity = flow == Flow::Row ? Vec2{0, 0.5f} : flow == Flow::Column ? Vec2{0.5f, 0} : Vec2{};
  content.fitsContent = true;
  content.SetPivot({0, 0});
  list.content = &content;
  return list;
}
