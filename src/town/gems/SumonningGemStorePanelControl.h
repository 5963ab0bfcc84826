#pragma once

#include <map>

#include "definitions/buildings/SpawnGemData.h"
#include "town/buildings/BuildingItemShop.h"

class ParentStatsBase;

// The Gem Store. A gem in one of its slots sends allies into every battle, as strong as the enemies that come as many waves later as it
// has levels. A gem that is bought goes into a slot at once.
class SumonningGemStorePanelControl : public BuildingItemShop {
 public:
  static inline Ref<SumonningGemStorePanelControl> Instance;
  static constexpr int kSlots = 2;

  SumonningGemStorePanelControl() : BuildingItemShop(BuildingItemType::Gem, kSlots) {}

  void OnCreate() override;
  void ListWares(ExhibitPage& page) const override;

  // Of the owned gem that calls this kind of unit.
  std::optional<int> GemLevelFor(std::string_view unitID) const;

  Cost UpgradePrice(const std::string& id, int level) const override;
  std::string_view ShopTitle() const override { return "Summon Gem"; }
  Exhibit ExhibitOf(const std::string& id) const override;
  void Describe(ExhibitPage& page, const std::string& id, int level) const override;

 protected:
  void OnEquip() override;
  void SwitchOn(const std::string& id, int level) override;
  void SwitchOff(const std::string& id) override;
  void Report(Deed deed, const std::string& id) override;

 private:
  const DataGemStore& Store() const { return dynamic_cast<const DataGemStore&>(*data); }

  std::map<std::string, const SpawnGemData*> gemDataList_;
  Ref<ParentStatsBase> mySummoner_;
};
