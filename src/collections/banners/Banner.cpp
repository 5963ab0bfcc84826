#include "collections/banners/Banner.h"

#include <algorithm>

#include "app/Theme.h"
#include "battle/effects/NameLabel.h"
#include "definitions/stores/ReadDataAllBanner.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Random.h"

namespace {

// Not white, or it would read as part of the hero's name beside it.
constexpr Color kNameColor = Color::Hex(0xFFE27A);

}  // namespace

void Banner::Hang(const DataPurchasable& data, int drawOrder) {
  const DataBannerScriptable& definition = *ReadDataAllBannerStore::Instance().Find(data.unitID);
  modulePermanentBuff_.emplace(*this, definition.banner, ModifyBy::Banner);
  Activate();

  // The trunk is narrow, and the heroes' names stand on both sides of it.
  std::string name = data.unitName;
  std::ranges::replace(name, ' ', '\n');
  nameText->Init(std::move(name));

  if (!definition.figure) return;
  cloth->SetFigure(definition.figure);
  cloth->sorting.order = drawOrder;
  // Banners that are hung up together must not sway as one.
  After(Random::Effects().Range(0.2f, 0.6f), [this] { cloth->Loop("idle"); });
}

void Banner::Activate() {
  if (modulePermanentBuff_) modulePermanentBuff_->Activate();
}

void Banner::UnExecute() {
  if (modulePermanentBuff_) modulePermanentBuff_->UnExecute();
}

Banner& BannerTemplate(Object& parent) {
  auto& banner = parent.AddChild<Banner>("Banner");
  banner.cloth = &banner.object().AddChild<SkeletonAnimation>("Figure");
  banner.nameText = &banner.object().AddChild("Name", {0, 0.08f}).Add<NameLabel>();
  banner.nameText->style = Theme::kLabel.Sized(19).Colored(kNameColor).Aligned(Align::Center, VerticalAlign::Bottom);
  return banner;
}
