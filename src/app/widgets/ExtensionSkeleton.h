#pragma once

#include <string>
#include <string_view>
#include <vector>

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

std::vector<std::string> GetAllSkinOnSkeleton(Figure figure);
bool IsFindSkinOnSkeleton(Figure figure, std::string_view skinFind);

// Without `isAnimation` the names of the animations stay empty.
SetIconSkeleton GetSkeletonIcon(const IUnitSkeletonAnimation& data, bool isAnimation);
void SetSkeletonGraphicUI(SkeletonGraphic& graphic, const SetIconSkeleton& data, std::string_view animationOverride = {},
                          std::string_view skinOverride = {});

}  // namespace ExtensionSkeleton
