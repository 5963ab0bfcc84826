#pragma once

#include "collections/ornaments/OrnamentCollector.h"

class UIFlagSkillIcon;

// The flag's row: one place on the highest roof, which opens with the castle level.
class FlagCollectorControl : public OrnamentCollector {
 public:
  static inline Ref<FlagCollectorControl> Instance;

  Ref<UIFlagSkillIcon> uiFlagSkillIcon;

  void OnCreate() override;

  BuildingType Kind() const override { return BuildingType::Flag; }
  std::string_view GroupName() const override { return "FLAG"; }
  std::span<const int> LevelUnlock() const override;
  std::vector<const DataPurchasable*> Catalogue() const override;
  // The amount as it is written, whether or not it is marked as rounded.
  Cost PriceOf(const DataPurchasable& data) const override { return Cost(data.cost.costType, data.cost.cost); }
  std::optional<Exhibit> ExhibitOf(std::string_view id) const override;

  // At the start of a battle.
  void InitFlag();

 protected:
  Object& CreateClone(Object& place) const override;
  void AnnounceNewSlots(int count) override { Announce(count, "Flag", PhaseNavigator::FlagUnlock); }
};
