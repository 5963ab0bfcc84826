#pragma once

#include <optional>
#include <vector>

#include "definitions/types/Cost.h"
#include "town/buildings/BuildingData.h"
#include "town/items/ItemLooks.h"

struct BuildingItemEquipContainer;
struct Exhibit;

// The Treasure House or the Gem Store: it sells things once each and raises them level by level, and the few that lie in its slots are at
// work. What the player owns is in the document; taking the building away empties the slots and leaves the records as they are.
class BuildingItemShop : public BuildingData {
 public:
  struct Ware {
    std::string id;
    // With the name on its card.
    ItemLooks looks;
    Cost price;
    int levelCap = 0;
    // The heading under which its card stands, if any.
    std::string_view shelf;
    const IUnitLock* lock = nullptr;
  };

  BuildingItemShop(BuildingItemType kind, size_t slots) : kind_(kind), slots_(slots) {}

  const std::vector<Ware>& Wares() const { return wares_; }
  // The id in each slot; empty where it is free.
  const std::vector<std::string>& Slots() const { return slots_; }
  bool IsEquipped(std::string_view id) const { return std::ranges::count(slots_, id) > 0; }
  // None while it is not owned.
  std::optional<int> LevelOf(std::string_view id) const;
  // Of the step from `level` to the next.
  virtual Cost UpgradePrice(const std::string& id, int level) const = 0;

  // These two tell the player what is missing.
  bool Purchase(const std::string& id);
  bool Upgrade(const std::string& id);
  // Sets the level of something owned, for nothing.
  void JustLevelUp(const std::string& id, int level);
  // Into the first free slot; when all are taken, into the first.
  void Equip(const std::string& id);
  void UnEquip(const std::string& id);

  // --- For its window
  virtual std::string_view ShopTitle() const = 0;
  // What stands on the stage, with the full name.
  virtual Exhibit ExhibitOf(const std::string& id) const = 0;
  // Adds notes on what it does at that level.
  virtual void Describe(ExhibitPage& page, const std::string& id, int level) const = 0;

 protected:
  enum class Deed { Purchase, Upgrade, Equip, UnEquip };

  virtual void SwitchOn(const std::string& id, int level) = 0;
  virtual void SwitchOff(const std::string& id) = 0;
  // The player has done it; a load reports nothing.
  virtual void Report(Deed deed, const std::string& id) = 0;

  void OnUnEquip() override;
  void OpenPanel() override;
  // Passes over what the player does not own, and what is in a slot already.
  void EquipWithSlot(const std::string& id, int slot);
  int NextSlot() const;
  std::vector<BuildingItemEquipContainer>& Records() const;

  // In the order of the shop. The kind fills it when it is created.
  std::vector<Ware> wares_;

 private:
  const Ware* Find(std::string_view id) const;
  void Vacate(std::string& slot);

  const BuildingItemType kind_;
  std::vector<std::string> slots_;
};
