#include "collections/banners/Banner.h"

#include "definitions/stores/ReadDataAllBanner.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Random.h"

void Banner::Hang(const DataPurchasable& data, int drawOrder) {
  const DataBannerScriptable& definition = *ReadDataAllBannerStore::Instance().Find(data.unitID);
  modulePermanentBuff_.emplace(*this, definition.banner, ModifyBy::Banner);
  Activate();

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
  return banner;
}
