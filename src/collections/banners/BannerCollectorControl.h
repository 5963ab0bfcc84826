#pragma once

#include "collections/ornaments/OrnamentCollector.h"

// The banners' row: three places on the oak's trunk, which open with the castle level. It knows a banner by its lasting buff.
class BannerCollectorControl : public OrnamentCollector {
 public:
  static inline Ref<BannerCollectorControl> Instance;

  void OnCreate() override;

  BuildingType Kind() const override { return BuildingType::Banner; }
  std::string_view GroupName() const override { return "BANNER"; }
  std::span<const int> LevelUnlock() const override;
  std::vector<const DataPurchasable*> Catalogue() const override;
  Cost PriceOf(const DataPurchasable& data) const override;
  std::optional<Exhibit> ExhibitOf(std::string_view id) const override;

 protected:
  Object& CreateClone(Object& place) const override;
  void ReportPurchase() const override;
  void AnnounceNewSlots(int count) override { Announce(count, "Banner", PhaseNavigator::BannerUnlock); }
};
