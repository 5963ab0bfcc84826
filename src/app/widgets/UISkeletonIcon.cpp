#include "app/widgets/UISkeletonIcon.h"

#include "app/Upstairs.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/ui/Image.h"

namespace {

void Report(const std::string& message, std::string_view tag) {
  Log::Warning("{}{}", tag, message);
  Upstairs::ErrorCaught(message, tag);
}

}  // namespace

void UISkeletonIcon::SetSkeleton(const SetIconSkeleton& data) {
  const FigureData* figure = data.skeletonAsset ? data.skeletonAsset.Data() : nullptr;
  if (!figure) return;
  skeletonGraphic->SetVisible(true);
  if (sprite) sprite->SetVisible(false);
  SetActiveSkeleton(true);

  const std::string_view skin = data.skinName;
  const bool hasSkin = figure->FindSkin(skin);
  if (!hasSkin && !skin.empty()) Report(fmt::format(" Skeleton Skin ? {}", skin), "[#S01.2]");
  skeletonGraphic->SetFigure(data.skeletonAsset, hasSkin ? skin : FigureData::kDefaultSkin);

  if (figure->FindAnimation(data.idle)) {
    skeletonGraphic->Loop(data.idle);
  } else if (!data.idle.empty()) {
    Report(fmt::format("skeletonGraphic.AnimationState.SetAnimation ?  Can't Execute {}", data.idle), "[#An01.2]");
  }
}

void UISkeletonIcon::SetSprite(Sprite picture) {
  if (!sprite) return;
  if (skeletonGraphic) skeletonGraphic->SetVisible(false);
  sprite->SetVisible(true);
  sprite->sprite = picture;
  SetActiveSkeleton(true);
}

void UISkeletonIcon::SetActiveSkeleton(bool isActive) {
  if (skeletonGraphic) skeletonGraphic->SetEnabled(isActive);
  if (sprite) sprite->SetEnabled(isActive);
}

UISkeletonIcon& AddSkeletonIcon(Object& parent, Box box) {
  auto& icon = AddGroup(parent, "Icon", box).object().Add<UISkeletonIcon>();
  icon.skeletonGraphic = &AddWidget<SkeletonGraphic>(icon.object(), "Figure", Box::Fill());
  icon.sprite = &AddImage(icon.object(), {});
  icon.sprite->blocksPointer = false;
  icon.sprite->SetVisible(false);
  return icon;
}
