#include "battle/hud/FlyingCoins.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/math/Random.h"
#include "engine/tween/Tween.h"

namespace {

constexpr float kSpringSeconds = 0.4f, kLongestRest = 0.25f, kFlightSeconds = 0.45f;
// Coins that land closer together than this make one hop and one sound.
constexpr float kLandingSeconds = 0.3f;
// In units.
constexpr Vec2 kPocket{0, 0.4f}, kScatter{0.8f, 0.25f};
constexpr float kSpringHeight = 0.9f;
// In design pixels.
constexpr float kSide = 44;
constexpr Vec2 kPurseMouth{12, 25};

}  // namespace

void FlyingCoins::Spill(Vec2 place, int count) {
  if (!Screen::IsWatched()) return;
  Random& chance = Random::Effects();
  for (int i = 0; i < count; ++i)
    coins_.push_back(
        {place + kPocket, place + kScatter * Vec2{chance.Range(-1.f, 1.f), chance.Range(0.f, 1.f)}, chance.Range(0.f, kLongestRest)});
}

void FlyingCoins::OnUpdate() {
  for (Coin& coin : coins_) coin.age += Time::RealDelta();
  if (std::erase_if(coins_, [](const Coin& coin) { return coin.age >= kSpringSeconds + coin.rest + kFlightSeconds; }) > 0) Land();
}

void FlyingCoins::Land() {
  if (Time::RealNow() < landedAt_ + kLandingSeconds) return;
  landedAt_ = Time::RealNow();
  Tween::PunchScale(*purse, {0.1f, 0.1f}, 0.25f, 4, 0).InRealTime();
  IfPresent(&SoundControl::PlayAbilitySound, Sound("coins"));
}

void FlyingCoins::Draw(Painter& painter, Vec2 /*size*/) {
  if (coins_.empty() || !Camera::Main) return;
  const Transform fromScreen = painter.toScreen.Inverse();
  const Vec2 goal = fromScreen.Point(purse->ToScreen().Point(kPurseMouth));
  for (const Coin& coin : coins_) {
    const float spring = Clamp01(coin.age / kSpringSeconds);
    const float flight = Clamp01((coin.age - kSpringSeconds - coin.rest) / kFlightSeconds);
    const Vec2 inWorld = Lerp(coin.from, coin.to, spring) + Vec2{0, kSpringHeight * 4 * spring * (1 - spring)};
    const Vec2 position = Lerp(fromScreen.Point(Camera::Main->ScreenPoint(inWorld)), goal, flight * flight);
    const float turn = 0.35f + 0.65f * std::abs(std::cos(10 * (coin.age + coin.rest)));
    painter.DrawInto(picture_, Rect::Around(position, Vec2{turn, 1} * kSide));
  }
}
