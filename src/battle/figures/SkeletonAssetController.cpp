/*
 * Applies a unit's figure, skin, facing and size to its SkeletonAnimation. Facing has two layers:
 * InitFlip sets the starting direction, which ApplyFacing writes to flipX, and FlipSkeleton
 * mirrors the object's scale for turns during the fight. ApplyFacing relies on its callers to have
 * tested skeletonAnimation.
 */
#include "battle/figures/SkeletonAssetController.h"

#include "app/Upstairs.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonAnimation.h"

void SkeletonAssetController::ChangeSkeletonAssetTo() {
  if (!skeletonAnimation || !dataSkeletonAnimation) return;
  skeletonAnimation->SetEnabled(true);
  const Figure figure = dataSkeletonAnimation->skeletonAsset;
  const std::string& skin = dataSkeletonAnimation->skin;
  if (!skeletonAnimation->SetFigure(figure, skin)) Upstairs::ErrorCaught(fmt::format("{} skin ? {}", figure.Name(), skin), "[#S01.3]");
  // The new figure may be drawn facing the other way, so flipX has to be worked out again.
  ApplyFacing();
}

void SkeletonAssetController::SetSkinSkeleton(const std::string& skin) {
  if (skeletonAnimation && ExtensionSkeleton::IsFindSkinOnSkeleton(skeletonAnimation->GetFigure(), skin))
    skeletonAnimation->SetFigure(skeletonAnimation->GetFigure(), skin);
}

void SkeletonAssetController::SetSkeletonSize() {
  if (!skeletonAnimation) return;
  const Rect bounds = skeletonAnimation->Bounds();
  SkeletonHeight = bounds.h;
  CenterHeight = bounds.h / 2;
}

void SkeletonAssetController::InitFlip(bool isFlip) {
  if (!skeletonAnimation) return;
  SetEnabled(true);
  initialFlip_ = isFlip;
  skeletonAnimation->Initialize();
  ApplyFacing();
}

void SkeletonAssetController::ApplyFacing() {
  const FigureData* data = skeletonAnimation->Data();
  // With initialFlip_ false, a figure drawn facing left gives false and stays as it is, and one
  // drawn facing right gives true and is mirrored to look left.
  skeletonAnimation->flipX = data && data->facesLeft == initialFlip_;
}

bool SkeletonAssetController::IsFlip() const { return skeletonAnimation && skeletonAnimation->object().localScale.x < 0; }

void SkeletonAssetController::FlipSkeleton(bool isFlip) {
  // The scale is negated below, not set, so a repeated call for the same direction would turn the
  // figure back without this test.
  if (!skeletonAnimation || IsFlip() == isFlip) return;
  Vec2& scale = skeletonAnimation->object().localScale;
  scale = {-scale.x, 1};
}

void SkeletonAssetController::ResetSkeletonAsset() {
  if (!skeletonAnimation) return;
  skeletonAnimation->object().localScale = {1, 1};
  skeletonAnimation->object().localPosition = {};
  // The figure keeps looking where it looked until it is set up again.
  initialFlip_ = false;
}

void SkeletonAssetController::ShowHit() {
  if (skeletonAnimation) skeletonAnimation->Flash();
}
