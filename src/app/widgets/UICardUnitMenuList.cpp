#include "app/widgets/UICardUnitMenuList.h"

#include "app/Theme.h"
#include "app/widgets/ExtensionSkeleton.h"
#include "app/widgets/UISkeletonIcon.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonGraphic.h"

namespace {

void ShowInsteadOf(Text& shown, Text& other, std::string_view text) {
  shown.text = text;
  shown.SetVisible(!text.empty());
  if (!text.empty()) other.SetVisible(false);
}

// Folk are shown by head and shoulders, larger than the card's window; what is wider than high, like a cannon, is shown whole.
void FramePortrait(SkeletonGraphic& figure) {
  const Rect bounds = figure.Bounds();
  figure.Place(bounds.w > 1.15f * bounds.h ? Box{6, 8, 144, 132} : Box{-20, -14, 196, 206});
}

// What would be too small to read on one line takes a second, over the foot of the portrait.
void BreakLongName(Text& name) {
  constexpr float kMostSqueeze = 1.2f;
  if (name.style.wrap || name.PreferredSize().x <= name.Size().x * kMostSqueeze) return;
  name.style = name.style.Wrapped().With(&TextStyle::lineSpacing, 1.f);
  name.Place({4, 137, -4, 52});
}

}  // namespace

void UICardUnitMenuList::Init(const CardMenuInfo& info) {
  uniqueID = info.uniqueID;
  SetNameText(info.text);
  BreakLongName(*name_tmp);
  OverwriteNameCard(info.isUsed);
  myBtn()->SetBTNAction(info.buttonAction);
  SetSkeletonUI(info.unitSkeletonAnimation);
  SetLevelText("");
  SetPriceCoinText("");
}

void UICardUnitMenuList::SetLevelText(std::string_view text) { ShowInsteadOf(*lv_tmp, *price_tmp, text); }

void UICardUnitMenuList::SetPrice(std::string_view text, Sprite currency) {
  ShowInsteadOf(*price_tmp, *lv_tmp, text);
  priceIcon->sprite = currency;
}

void UICardUnitMenuList::SetSkeletonUI(const IUnitSkeletonAnimation* skeletonData) {
  const DataSkeletonAnimation* skeleton = skeletonData ? skeletonData->GetDataSkeleton() : nullptr;
  if (skeleton && skeleton->skeletonAsset) {
    uiSkeletonIcon->SetSkeleton(ExtensionSkeleton::GetSkeletonIcon(*skeletonData, false));
    FramePortrait(*uiSkeletonIcon->skeletonGraphic);
  } else {
    uiSkeletonIcon->SetActiveSkeleton(false);
  }
}

UICardUnitMenuList& AddUnitCard(Object& parent) {
  const auto [button, portrait] = Theme::AddPortraitCard(parent, "Card", Tone::Green);
  auto& card = button.object().Add<UICardUnitMenuList>();
  card.uiSkeletonIcon = &AddSkeletonIcon(portrait, Box::Fill());
  card.name_tmp = &AddText(card.object(), "", {6, 159, -6, 32}, Theme::kLabel.Sized(24));
  card.used_tmp = &AddText(card.object(), "", {130, 10, 36, 38}, Theme::kLabel.Colored(Theme::kPaleGold));
  card.lv_tmp = &AddText(card.object(), "", {8, 188, -8, 34}, Theme::kLabel.Sized(25).Colored(Theme::kPaleGold));
  card.price_tmp = &AddText(card.object(), "", {2, 188, -2, 34}, Theme::kLabel.Sized(24).Weighted(500).Colored(Theme::kPaleGold));
  card.priceIcon = &Theme::AddIcon(*card.price_tmp, "icons/coin", {26, -158}, 50);
  return card;
}
