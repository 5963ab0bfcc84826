#pragma once

#include <string>

#include "engine/core/Component.h"

class DataSkeletonAnimation;
class SkeletonAnimation;

// Which figure and skin a unit shows, which way it looks and how large it is.
class SkeletonAssetController : public Component {
 public:
  const DataSkeletonAnimation* dataSkeletonAnimation = nullptr;
  Ref<SkeletonAnimation> skeletonAnimation;
  // In world units, after SetSkeletonSize.
  float SkeletonHeight = 0;
  float CenterHeight = 0;

  void OnDisable() override { ResetSkeletonAsset(); }

  // Shows the figure of `dataSkeletonAnimation` in its skin.
  void ChangeSkeletonAssetTo();
  // A skin that the figure lacks changes nothing.
  void SetSkinSkeleton(const std::string& skin);
  void SetSkeletonSize();

  // A figure starts out looking left, whichever way it was drawn; flipped, it looks right. Clears the animations.
  void InitFlip(bool isFlip);
  bool GetInverseFlip() const { return !initialFlip_; }
  // Turns the figure round from the way it started out.
  void FlipSkeleton(bool isFlip);
  bool IsFlip() const;

  void ResetSkeletonAsset();

  // A white flash and a small knock, for a unit that has just been hurt.
  void ShowHit();

 private:
  void ApplyFacing();

  bool initialFlip_ = false;
};
