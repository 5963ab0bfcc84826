/*
 * Works out how far the aiming bone has to move for a shot and holds it there. Init takes the
 * offsets from the unit's data or from the defaults, SetPosition moves the bone once, and isAim
 * then refuses further aims until ResetPosition.
 */
#include "battle/figures/Aim.h"

#include <cmath>

#include "app/Upstairs.h"
#include "battle/phases/GameState.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonAnimation.h"

namespace {

constexpr std::string_view kBoneName = "cross hair";
// All archers reckon from this height, so that a gallery full of them aims as one.
constexpr float kArcherLine = 0.4f;

}  // namespace

void Aim::OnCreate() {
  // Init overwrites the public fields, so the values set up on the component are kept for a later
  // unit that wants the defaults.
  defaultOffset_ = offset;
  defaultHeightAdd_ = heightAdd;
}

void Aim::OnDisable() {
  ResetPosition();
  if (GameState::Instance) GameState::Instance->PreparePhase.Remove(this, &Aim::ResetPosition);
}

void Aim::Init() {
  const bool isDefault = !DataSkeletonAnimation || DataSkeletonAnimation->aimData.isSetDefault;
  offset = isDefault ? defaultOffset_ : DataSkeletonAnimation->aimData.offset;
  heightAdd = isDefault ? defaultHeightAdd_ : DataSkeletonAnimation->aimData.heightAdd;
  if (const FigureData* figure = skeletonAnimation ? skeletonAnimation->Data() : nullptr; figure && figure->FindBone(kBoneName) < 0)
    Upstairs::ErrorCaught(fmt::format("ResetBone error {} has no bone \"{}\"", skeletonAnimation->GetFigure().Name(), kBoneName),
                          "[#Null01.3]");
  ResetPosition();
  if (GameState::Instance) GameState::Instance->PreparePhase.Add(this, &Aim::ResetPosition);
}

void Aim::SetPosition(Vec2 mine, Vec2 target) {
  if (isAim || !skeletonAnimation) return;
  isAim = true;
  const float slope = AimByDirection({mine.x, kArcherLine}, target);
  skeletonAnimation->DisplaceBone(kBoneName, {0, slope * heightAdd - mine.y});
}

void Aim::ResetPosition() {
  if (isAim && skeletonAnimation) skeletonAnimation->DisplaceBone(kBoneName, {});
  isAim = false;
}

float Aim::AimByDirection(Vec2 minePos, Vec2 targetPos) const {
  // From {0, 0.4} to {10, 3.4} with an offset of 1, back is {-5, -2}. The slope of 0.4 points
  // upward and is doubled to 0.8.
  const Vec2 back{minePos.x - (targetPos.x - std::abs(targetPos.x - minePos.x) / 2), minePos.y + offset - targetPos.y};
  // Straight above or below, back.x is 0, and the slope stays 0 instead of dividing by it.
  const float slope = back.x == 0 ? 0 : back.y / back.x;
  return slope > 0 ? 2 * slope : slope;
}
