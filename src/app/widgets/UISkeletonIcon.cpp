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
  if (data.skeletonAsset) ShowFigure(data.skeletonAsset, data.skinName, data.idle, "[#S01.2]");
}

void UISkeletonIcon::SetSkeleton(Figure asset, std::string_view skin) {
  if (!ShowFigure(asset, skin, "idle", "[#S01.6]")) SetActiveSkeleton(false);
}

bool UISkeletonIcon::ShowFigure(Figure asset, std::string_view skin, std::string_view animation, std::string_view skinErrorTag) {
  const FigureData* figure = asset.Data();
  if (!figure) return false;
  skeletonGraphic->SetVisible(true);
  if (sprite) sprite->SetVisible(false);
  SetActiveSkeleton(true);

  const bool hasSkin = figure->FindSkin(skin);
  const bool skinIsWrong = !hasSkin && !skin.empty();
  if (skinIsWrong) Report(fmt::format(" Skeleton Skin ? {}", skin), skinErrorTag);
  skeletonGraphic->SetFigure(asset, hasSkin ? skin : FigureData::kDefaultSkin);

  if (figure->FindAnimation(animation)) {
    skeletonGraphic->Loop(animation);
  } else if (!animation.empty()) {
    Report(fmt::format("skeletonGraphic.AnimationState.SetAnimation ?  Can't Execute {}", animation), "[#An01.2]");
  }
  return !skinIsWrong;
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
