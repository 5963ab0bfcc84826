#include "app/widgets/ExtensionSkeleton.h"

#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonGraphic.h"

namespace ExtensionSkeleton {

std::vector<std::string> GetAllSkinOnSkeleton(Figure figure) {
  std::vector<std::string> names;
  if (const FigureData* data = figure.Data())
    for (const SkinData& skin : data->skins) names.push_back(skin.name);
  return names;
}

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

void SetSkeletonGraphicUI(SkeletonGraphic& graphic, const SetIconSkeleton& data, std::string_view animationOverride,
                          std::string_view skinOverride) {
  if (!data.skeletonAsset) return;
  graphic.SetEnabled(true);
  graphic.SetFigure(data.skeletonAsset, skinOverride.empty() ? data.skinName : skinOverride);
  if (!animationOverride.empty()) graphic.Loop(animationOverride);
}

}  // namespace ExtensionSkeleton
