#pragma once

#include <string>
#include <string_view>

#include "engine/figures/Figure.h"

class DataSkeletonAnimation;
class IUnitSkeletonAnimation;
class SkeletonGraphic;

// All that a screen needs to show a unit.
struct SetIconSkeleton {
  Figure skeletonAsset;
  std::string skinName;
  std::string idle;
  std::string attack;
};

// Units as icons in the interface.
namespace ExtensionSkeleton {

bool IsFindSkinOnSkeleton(Figure figure, std::string_view skinFind);

// Without `isAnimation` the names of the animations stay empty.
SetIconSkeleton GetSkeletonIcon(const IUnitSkeletonAnimation& data, bool isAnimation);
// A skin or an animation that the figure lacks is reported, and it stands there without.
void SetSkeletonGraphicUI(SkeletonGraphic& graphic, const SetIconSkeleton& data, std::string_view animation);

}  // namespace ExtensionSkeleton
