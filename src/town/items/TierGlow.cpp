#include "town/items/TierGlow.h"

#include <algorithm>
#include <cmath>

#include "definitions/items/DataTypeItem.h"
#include "engine/draw/Painter.h"

namespace {

struct Look {
  Color color;
  float rays;
  int sparks;
};
constexpr Look kLooks[] = {{Color::Hex(0xF4E2C8), 0.35f, 0},
                           {Color::Hex(0xB4EC6A), 0.5f, 2},
                           {Color::Hex(0x9FE0FF), 0.65f, 4},
                           {Color::Hex(0xD9B4FF), 0.8f, 7},
                           {Color::Hex(0xFFD84A), 1, 11}};
constexpr float kDegreesPerSecond = 9;
// Sparks this far apart never line up, however many there are.
constexpr float kGoldenAngle = 137.5f;

}  // namespace

void TierGlow::Draw(Painter& painter, Vec2 size) { DrawTierGlow(painter, size / 2, size.x, tier, isTinted); }

void DrawTierGlow(Painter& painter, Vec2 center, float size, ItemTier tier, bool isTinted) {
  const Look& look = kLooks[static_cast<size_t>(ShiftTier(tier, 0)) - 1];
  const Color color = isTinted ? look.color : Color{};
  const auto time = static_cast<float>(std::fmod(Time::RealNow(), 360 / kDegreesPerSecond));
  const Transform toScreen = painter.toScreen;

  painter.toScreen = toScreen * Transform::Of(center, time * kDegreesPerSecond);
  painter.DrawInto("collection/rays", Rect::Around({}, {size, size}), color.WithAlpha(look.rays));
  painter.DrawInto("effects/glow", Rect::Around({}, Vec2{size, size} * 0.6f), color.WithAlpha(look.rays));
  painter.toScreen = toScreen;

  for (int index = 0; index < look.sparks; ++index) {
    const auto number = static_cast<float>(index);
    const Vec2 place = center + Vec2{size * (0.17f + 0.015f * number), 0}.Rotated(number * kGoldenAngle);
    const float side = size * 0.075f * std::max(0.f, std::sin(time * 2.2f + number * 1.7f));
    painter.DrawInto("effects/spark", Rect::Around(place, {side, side}));
  }
}
