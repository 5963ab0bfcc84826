#include "collections/banners/BannerCollectorControl.h"

#include "app/helpers/IfPresent.h"
#include "collections/banners/Banner.h"
#include "definitions/stores/ReadDataAllBanner.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/units/MyPurchasedController.h"

void BannerCollectorControl::OnCreate() {
  OrnamentCollector::OnCreate();
  Instance = this;
}

std::span<const int> BannerCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_BANNER; }

std::vector<const DataPurchasable*> BannerCollectorControl::Catalogue() const {
  std::vector banners = ReadDataAllBanner::Instance->AllBanners_A;
  DataUnitQuery::SortOwnedFirst(banners);
  std::vector<const DataPurchasable*> buffs;
  for (const DataBannerScriptable* banner : banners) buffs.push_back(&banner->banner);
  return buffs;
}

Cost BannerCollectorControl::PriceOf(const DataPurchasable& data) const { return MyPurchasedController::ItemPricePurchase(data); }

std::optional<Exhibit> BannerCollectorControl::ExhibitOf(std::string_view id) const {
  const DataBannerScriptable* data = ReadDataAllBannerStore::Instance().Find(id);
  if (!data) return std::nullopt;
  return Exhibit{.id = data->uniqueID(),
                 .name = data->nameObject(),
                 .description = data->banner.detail,
                 .picture = data->sprites.empty() ? Sprite() : data->sprites.front(),
                 .colours = Elements::Light};
}

Object& BannerCollectorControl::CreateClone(Object& place) const {
  return Instantiate(ReadDataAllBanner::Instance->basePrefab, place).object();
}

void BannerCollectorControl::ReportPurchase() const { IfPresent(&QuestControl::CheckBuyBanner); }
