#include "battle/units/TownArcherSetSkin.h"

#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"

void TownArcherSetSkin::ChangeSkinTo(const std::string& skin) {
  skinName_ = skin;
  LoadSkinOnBattle();
}

void TownArcherSetSkin::ChangeSkinOnLevel(const std::string& skin, int index) {
  skinIndex = index;
  if (skin != skinName_) ChangeSkinTo(skin);
}

void TownArcherSetSkin::LoadSkinOnBattle() {
  if (skinName_.empty()) return;
  object().Get<SkeletonAssetController>()->SetSkinSkeleton(skinName_);
  // Another skin clears the figure's tracks.
  object().Get<UnitAnimationController>()->Init();
}
