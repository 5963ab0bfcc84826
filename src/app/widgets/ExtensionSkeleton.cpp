#include "app/widgets/ExtensionSkeleton.h"

#include "app/Upstairs.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/core/Log.h"
#include "engine/figures/SkeletonGraphic.h"

namespace ExtensionSkeleton {

bool IsFindSkinOnSkeleton(Figure figure, std::string_view skinFind) { return figure.Data() && figure.Data()->FindSkin(skinFind); }

SetIconSkeleton GetSkeletonIcon(const IUnitSkeletonAnimation& data, bool isAnimation) {
  const DataSkeletonAnimation* settings = data.GetDataSkeleton();
  if (!settings) return {};
  SetIconSkeleton icon{settings->skeletonAsset, settings->skin, {}, {}};
  if (icon.skinName.empty()) icon.skinName = FigureData::kDefaultSkin;
  if (isAnimation) {
    icon.idle = settings->idle_name;
    icon.attack = settings->attack_name;
  }
  return icon;
}

void SetSkeletonGraphicUI(SkeletonGraphic& graphic, const SetIconSkeleton& data, std::string_view animation) {
  if (!data.skeletonAsset) return;
  graphic.SetEnabled(true);
  const std::string& name = data.skeletonAsset.Name();
  if (!graphic.SetFigure(data.skeletonAsset, data.skinName))
    Upstairs::ErrorCaught(fmt::format("{} skin ? {}", name, data.skinName), "[#S01.4]");
  if (!animation.empty() && !graphic.Loop(animation)) Upstairs::ErrorCaught(fmt::format("{} animation ? {}", name, animation), "[#An01.3]");
}

}  // namespace ExtensionSkeleton
