#include "town/items/FallingLoot.h"

#include <cmath>

#include "app/Theme.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/tween/Tween.h"
#include "town/items/ExtensionItem.h"
#include "town/items/ItemNotice.h"
#include "town/items/TierGlow.h"

namespace {

constexpr float kFallSeconds = 0.6f, kRestSeconds = 1.1f, kFlightSeconds = 0.55f, kBagStaysSeconds = 0.6f;
// In units.
constexpr Vec2 kPocket{0, 0.6f}, kLanding{-0.7f, 0.35f};
constexpr float kSpringHeight = 1.8f;
// In design pixels.
constexpr float kSide = 88;
// A frame's picture has room for its trim and glow.
constexpr float kFramePicture = 200.f / 124;

}  // namespace

void FallingLoot::Drop(const ItemContainer& item, Vec2 place) {
  if (!Screen::IsWatched()) return;
  loot_.push_back({ItemLooks::Of(item), place});
  Tween::StopAll(*bag);
  Tween::To(*bag, bag->alpha, 1, Theme::kFadeSeconds).InRealTime();
  PlayItemSound("loot");
}

void FallingLoot::OnUpdate() {
  for (Loot& loot : loot_) loot.age += Time::RealDelta();
  if (std::erase_if(loot_, [](const Loot& loot) { return loot.age >= kFallSeconds + kRestSeconds + kFlightSeconds; }) == 0) return;
  Tween::PunchScale(bag->object(), {0.3f, 0.3f}, 0.3f, 4, 0).InRealTime();
  PlayItemSound("equip");
  if (loot_.empty()) Tween::To(*bag, bag->alpha, 0, Theme::kFadeSeconds).SetDelay(kBagStaysSeconds).InRealTime();
}

void FallingLoot::Draw(Painter& painter, Vec2 /*size*/) {
  if (loot_.empty() || !Camera::Main) return;
  const Transform fromScreen = painter.toScreen.Inverse();
  const Vec2 goal = fromScreen.Point(bag->ToScreen().Point(bag->Size() / 2));
  for (const Loot& loot : loot_) {
    const float fall = Clamp01(loot.age / kFallSeconds);
    const float flight = Clamp01((loot.age - kFallSeconds - kRestSeconds) / kFlightSeconds);
    const float hover = fall < 1 ? kSpringHeight * 4 * fall * (1 - fall) : 0.12f * std::abs(std::sin(6 * (loot.age - kFallSeconds)));
    const Vec2 inWorld = loot.place + Lerp(kPocket, kLanding, fall) + Vec2{0, hover};
    const Vec2 position = Lerp(fromScreen.Point(Camera::Main->ScreenPoint(inWorld)), goal, flight * flight);
    const float side = kSide * Lerp(0.4f, 1.f, fall) * Lerp(1.f, 0.5f, flight);
    DrawTierGlow(painter, position, side * 4.5f * fall * (1 - flight), loot.looks.tier);
    painter.DrawInto(ExtensionItem::GetItemPackSlotTier(loot.looks.tier), Rect::Around(position, Vec2{side, side} * kFramePicture));
    painter.DrawInto(loot.looks.icon, Rect::Around(position, Vec2{side, side} * 0.85f));
  }
}

FallingLoot& AddFallingLoot(Object& hud) {
  auto& falling = AddWidget<FallingLoot>(hud, "Falling loot", Box::Fill());
  falling.bag = &Theme::AddIcon(falling, "icons/bag", {1850, 160}, 96);
  falling.bag->anchor = Anchor::TopRight;
  falling.bag->alpha = 0;
  return falling;
}
